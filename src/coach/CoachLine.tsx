import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAnnouncement } from '@/foundation/announce';
import { useScreenReader } from '@/foundation/screenReader';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { coachMark, radius, screenGutter } from '@/tokens/layout';
import { colors, depth, lineHeight, type } from '@/tokens/palette';
import {
  COACH_ORDER,
  COACH_SIDE,
  type CoachMarkId,
  type CoachTextId,
  coachPlacement,
  coachPlateHeight,
  type Rect,
} from './coachMarks';

const { pad, lines, rowGap, gap, nub } = coachMark;

type Props = {
  id: CoachMarkId;
  text: CoachTextId;
  /** Number of this coach mark in the series. */
  n: number;
  target: Rect;
  leaving: boolean;
  opacity: Animated.Value;
  rise: Animated.Value;
  onDismiss: () => void;
  onSkip: () => void;
};

/** A short tip on a light plate, with a pointer towards the control that it explains. */
export function CoachLine({ id, text, n, target, leaving, opacity, rise, ...props }: Props) {
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  const { width, height } = useWindowDimensions();
  const fontScale = useFontScale();
  const plateWidth = width - 2 * screenGutter;
  const plateHeight = coachPlateHeight(fontScale);
  const { top, nubSide, nubX } = coachPlacement({
    target,
    side: COACH_SIDE[id],
    plateHeight,
    plateLeft: screenGutter,
    plateWidth,
    gap,
    safeTop: insets.top,
    screenHeight: height,
    edge: radius.md + nub.w / 2,
  });
  const tipHeight = lines * lineHeight.body * fontScale;
  const screenReader = useScreenReader();
  const tip = t(
    screenReader && text === 'stone' ? 'home.stone.tapHint' : `onboarding.coach.${text}`,
  );
  useAnnouncement(leaving ? null : tip);
  return (
    <Animated.View
      aria-hidden={leaving}
      style={[
        styles.plate,
        { top, width: plateWidth, height: plateHeight },
        { opacity, transform: [{ translateY: rise }] },
        leaving && styles.leaving,
      ]}
    >
      <View style={[styles.nub, styles[nubSide], { left: nubX - nub.w / 2 }]} />
      <Press
        label={tip}
        accessibilityHint={t('onboarding.coach.dismissHint')}
        drawnHeight={tipHeight}
        onPress={props.onDismiss}
      >
        <View style={[styles.tipPlace, { height: tipHeight }]}>
          <Text style={styles.tip} numberOfLines={lines}>
            {tip}
          </Text>
        </View>
      </Press>
      <View style={styles.row}>
        <Text style={styles.count} fixed>
          {t('onboarding.coach.count', { n, total: COACH_ORDER.length })}
        </Text>
        <Press
          label={t('onboarding.skip')}
          role="link"
          drawnHeight={lineHeight.buttonSm}
          style={styles.skipPlace}
          onPress={props.onSkip}
        >
          <Text style={styles.skip} fixed>
            {t('onboarding.skip')}
          </Text>
        </Press>
      </View>
    </Animated.View>
  );
}

const side = nub.w / 2;

const styles = StyleSheet.create({
  plate: {
    position: 'absolute',
    left: screenGutter,
    padding: pad,
    gap: rowGap,
    borderRadius: radius.md,
    backgroundColor: colors.text,
    boxShadow: depth.raised,
  },
  leaving: { pointerEvents: 'none' },
  tipPlace: { justifyContent: 'center' },
  tip: { ...type.bodyStrong, color: colors.plateKnockout },
  row: {
    height: lineHeight.buttonSm,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  count: { ...type.caption, color: colors.plateKnockout },
  skipPlace: { alignItems: 'flex-end' },
  skip: { ...type.buttonSm, color: colors.plateKnockout },
  nub: {
    position: 'absolute',
    width: 0,
    height: 0,
    borderLeftWidth: side,
    borderRightWidth: side,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
  top: { top: -nub.h, borderBottomWidth: nub.h, borderBottomColor: colors.text },
  bottom: { bottom: -nub.h, borderTopWidth: nub.h, borderTopColor: colors.text },
});
