import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { announce } from '@/foundation/announce';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Heading } from '@/foundation/ui/Heading';
import { Screen } from '@/foundation/ui/Screen';
import { TapArea } from '@/foundation/ui/TapArea';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { eventScreen } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { onboarding } from '@/tokens/screens';
import { OnboardingFan } from './OnboardingFan';
import { OnboardingFooter } from './OnboardingFooter';
import { OnboardingInviteLine } from './OnboardingInviteLine';
import { OnboardingPlaceWindow } from './OnboardingPlaceWindow';
import { OnboardingRadar } from './OnboardingRadar';
import type { OnboardingInvite } from './onboardingInvite';
import {
  fanPosterWidth,
  type OnboardingFrameLayout,
  onboardingFrame,
  placeWindowSize,
  radarDiameter,
} from './onboardingLayout';
import type { OnboardingAction, OnboardingHero, OnboardingStepModel } from './onboardingModel';
import { useCrossing } from './useCrossing';

type Props = {
  model: OnboardingStepModel;
  /** Only in the step that mentions gifts and invites. */
  invite?: OnboardingInvite;
  onAction: (action: OnboardingAction) => void;
};

/**
 * One step of the introduction. The buttons change immediately, texts and picture with a
 * transition.
 */
export function OnboardingFrame({ model, invite, onAction }: Props) {
  const window = useWindowDimensions();
  const layout = onboardingFrame(window, useSafeAreaInsets(), useFontScale());
  const { shown, look, finish, finishToken } = useCrossing(model);
  useNewWordsSaid(model);

  return (
    <Screen>
      <Animated.View style={[styles.content, look]}>
        <Heading
          style={styles.title}
          slotStyle={[
            styles.words,
            styles.middle,
            { top: layout.titleTop, height: layout.titleHeight },
          ]}
          maxFontScale={onboarding.titleMaxFontScale}
          fit={{
            lines: onboarding.titleLines,
            height: layout.titleHeight,
          }}
        >
          {shown.title}
        </Heading>
        <TapArea
          style={[styles.scene, { top: layout.sceneTop, height: sceneHeight(shown.hero, layout) }]}
          onPress={finish}
        >
          <Hero
            hero={shown.hero}
            windowWidth={window.width}
            layout={layout}
            finishToken={finishToken}
          />
        </TapArea>
        {shown.hero.kind === 'fan' && hasInviteRoom(layout) && (
          <OnboardingInviteLine
            line={invite?.line ?? null}
            top={layout.inviteLineTop}
            height={layout.inviteLineHeight}
          />
        )}
        <View style={[styles.words, { top: layout.bodyTop, height: layout.bodyHeight }]}>
          <FitWrapText style={styles.body} lines={onboarding.bodyLines} height={layout.bodyHeight}>
            {shown.body}
          </FitWrapText>
        </View>
      </Animated.View>
      <OnboardingFooter
        keys={model}
        invite={invite}
        bottom={layout.footerBottom}
        onAction={onAction}
      />
    </Screen>
  );
}

/** A low split screen has room for only one text below the title. */
const hasInviteRoom = ({ inviteLineTop, inviteLineHeight, bodyTop }: OnboardingFrameLayout) =>
  inviteLineTop + inviteLineHeight <= bodyTop;

const sceneHeight = ({ kind }: OnboardingHero, layout: OnboardingFrameLayout) =>
  kind === 'fan' ? layout.fanSceneHeight : layout.sceneHeight;

type HeroProps = {
  hero: OnboardingHero;
  windowWidth: number;
  layout: OnboardingFrameLayout;
  finishToken: number;
};

function Hero({ hero, windowWidth, layout, finishToken }: HeroProps) {
  if (sceneHeight(hero, layout) < onboarding.minPictureHeight) return null;
  switch (hero.kind) {
    case 'fan':
      return (
        <OnboardingFan
          width={fanPosterWidth(windowWidth, layout.fanSceneHeight)}
          finishToken={finishToken}
        />
      );
    case 'radar':
      return (
        <OnboardingRadar
          diameter={radarDiameter(windowWidth, layout.sceneHeight)}
          denied={hero.denied}
          finishToken={finishToken}
        />
      );
    case 'window':
      return (
        <OnboardingPlaceWindow
          {...placeWindowSize(windowWidth, layout.sceneHeight)}
          state={hero.state}
          eraLabel={hero.eraLabel}
          ago={hero.ago}
          finishToken={finishToken}
        />
      );
  }
}

/** The focus stays on the button, so announce the new texts above it. */
function useNewWordsSaid({ title, body }: OnboardingStepModel): void {
  const words = body ? `${title}. ${body}` : title;
  const last = useRef(words);
  useEffect(() => {
    if (words === last.current) return;
    last.current = words;
    announce(words);
  }, [words]);
}

const styles = StyleSheet.create({
  content: StyleSheet.absoluteFill,
  words: { position: 'absolute', left: eventScreen.gutter, right: eventScreen.gutter },
  middle: { justifyContent: 'center' },
  title: { ...type.display, color: colors.text, textAlign: 'center' },
  body: { ...type.subtitle, color: colors.textBody, textAlign: 'center' },
  scene: {
    position: 'absolute',
    left: 0,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
