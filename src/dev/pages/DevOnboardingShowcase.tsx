import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CoachLine } from '@/coach/CoachLine';
import { COACH_ORDER, type CoachMarkId, type Rect } from '@/coach/coachMarks';
import { Screen } from '@/foundation/ui/Screen';
import { OnboardingFrame } from '@/guidance/onboarding/OnboardingFrame';
import { onboardingInvite } from '@/guidance/onboarding/onboardingInvite';
import { onboardingModel } from '@/guidance/onboarding/onboardingModel';
import { mapHud, mapHudHeight, radius, screenGutter } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { DEV_ONBOARDING_FIXTURES } from '../cases/onboardingCases';
import { DEV_GIFT_FROM } from '../cases/sampleNames';

/** URLs number the coach marks from 5 to 9, as in `?step=coach5`. */
const firstCoach = 5;

type Props = {
  initialStep?: string;
  giftCase?: string;
  /** The player can enter a friend's code. */
  codesOpen?: boolean;
};

/** Every state of the introduction, and the coach marks that follow it. */
export function DevOnboardingShowcase({ initialStep, giftCase, codesOpen = false }: Props) {
  const [, tip] = /^coach(\d+)$/.exec(initialStep ?? '') ?? [];
  const first = Number(tip) - firstCoach;
  return COACH_ORDER[first] ? (
    <Tips first={first} />
  ) : (
    <Introduction
      initialStep={initialStep}
      hasGift={giftCase === 'onboardGift'}
      codesOpen={codesOpen}
    />
  );
}

type IntroductionProps = { initialStep?: string; hasGift: boolean; codesOpen: boolean };

function Introduction({ initialStep, hasGift, codesOpen }: IntroductionProps) {
  const { t } = useTranslation();
  const [index, setIndex] = useState(() =>
    Math.max(
      0,
      DEV_ONBOARDING_FIXTURES.findIndex(({ id }) => id === initialStep),
    ),
  );
  const fixture = DEV_ONBOARDING_FIXTURES[index];
  if (!fixture) return null;
  const goOn = () => setIndex((index + 1) % DEV_ONBOARDING_FIXTURES.length);
  const invite = onboardingInvite(t, {
    mode: fixture.input.mode,
    gift: hasGift ? { from: DEV_GIFT_FROM } : null,
    invitedBy: null,
    codesOpen,
  });
  return (
    <OnboardingFrame
      model={onboardingModel(t, fixture.input)}
      invite={fixture.input.step === 1 ? { ...invite, onCodeLink: () => {} } : undefined}
      onAction={goOn}
    />
  );
}

const shown = new Animated.Value(1);
const still = new Animated.Value(0);

function Tips({ first }: { first: number }) {
  const [index, setIndex] = useState(first);
  const id = COACH_ORDER[index] ?? 'album';
  const target = useTargets()[id];
  const goOn = () => setIndex((index + 1) % COACH_ORDER.length);
  const { x: left, y: top, width, height } = target;
  return (
    <Screen>
      <View style={[styles.target, { left, top, width, height }]} />
      <CoachLine
        key={id}
        id={id}
        text={id}
        n={index + 1}
        target={target}
        leaving={false}
        opacity={shown}
        rise={still}
        onDismiss={goOn}
        onSkip={goOn}
      />
    </Screen>
  );
}

/** Positions of the controls on the map. */
function useTargets(): Record<CoachMarkId, Rect> {
  const { width, height } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  const { chipHeight, gap, rowGap } = mapHud;
  const row = mapHudHeight;
  const hud = top + mapHud.top;
  const big = 2 * row;
  const besideLevel = screenGutter + row + gap;
  return {
    album: { x: width - screenGutter - row, y: top + row, width: row, height: chipHeight },
    kit: { x: besideLevel, y: hud, width: width - screenGutter - besideLevel, height: row },
    stone: { x: width / 2 - row, y: 0.45 * height, width: big, height: big },
    goal: { x: screenGutter, y: height / 2, width: big, height: big },
    walk: { x: screenGutter, y: hud + row + rowGap, width: chipHeight, height: chipHeight },
  };
}

const styles = StyleSheet.create({
  target: {
    position: 'absolute',
    borderRadius: radius.md,
    backgroundColor: colors.surfaceHigh,
  },
});
