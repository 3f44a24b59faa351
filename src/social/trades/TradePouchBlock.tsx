import { memo, useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { hiddenFromScreenReader } from '@/foundation/ui/hiddenFromScreenReader';
import { Icon } from '@/foundation/ui/Icon';
import { KeyFace } from '@/foundation/ui/KeyFace';
import { animateTo } from '@/foundation/ui/motion';
import { Press } from '@/foundation/ui/Press';
import { useFontScale } from '@/foundation/ui/useFontScale';
import {
  duration,
  keySlotSm,
  radius,
  screenGutter,
  settingsRow,
  space,
  touchMin,
} from '@/tokens/layout';
import { colors, depth, lineHeight, type } from '@/tokens/palette';
import { sheets, trades } from '@/tokens/screens';
import { TextPill } from '../TextPill';

type Props = {
  /** Number of pairs on offer; null while trading is not available. */
  pairs: number | null;
  onPress: () => void;
};

const { blockHeight, blockIcon } = trades.pouch;

/** Opens the trades from the pouch. */
export const TradePouchBlock = memo(function TradePouchBlock({ pairs, onPress }: Props) {
  const { t } = useTranslation();
  const label = t('trades.pouch.block');
  const count = pairs ? t('trades.pouch.pairs', { count: pairs }) : null;
  return (
    <Press
      label={count ? `${label}, ${count}` : label}
      style={(pressed) => [styles.row, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Icon name="swap-horizontal" size={blockIcon} color={colors.text} />
      <FitText style={styles.label} slotStyle={styles.labelSlot}>
        {label}
      </FitText>
      {count && <TextPill>{count}</TextPill>}
      <Icon name="chevron-forward" size={sheets.icon.more} color={colors.textMuted} />
    </Press>
  );
});

type TradeIntroHeightProps = {
  onLook: () => void;
  /** Called when the card has collapsed. */
  onGone: () => void;
};

const { introGap, introIcon, introLines, introPad } = trades.pouch;

export const tradeIntroHeight = (s: number): number =>
  2 * introPad +
  Math.max(introIcon, lineHeight.body * s) +
  space.xs +
  introLines * lineHeight.caption * s +
  space.sm +
  keySlotSm;

/** Introduces trading in the pouch, once. */
export const TradeIntroCard = memo(function TradeIntroCard({
  onLook,
  onGone,
}: TradeIntroHeightProps) {
  const { t } = useTranslation();
  const s = useFontScale();
  const [closing, setClosing] = useState(false);
  const height = tradeIntroHeight(s);
  const room = useFolding(closing, onGone);
  const title = t('trades.pouch.intro.title');
  const body = t('trades.pouch.intro.body');
  const bodyHeight = introLines * lineHeight.caption * s;
  return (
    <Animated.View
      style={[
        styles.slot,
        { height: Animated.multiply(room, height + introGap) },
        closing && styles.closing,
      ]}
    >
      <View style={[styles.card, { height }]}>
        <Press
          label={`${title}. ${body}`}
          blocked={closing}
          style={(pressed) => [styles.press, pressed && styles.tradeIntroHeightPressed]}
          onPress={onLook}
        >
          <Icon name="swap-horizontal" size={introIcon} color={colors.text} />
          <View style={styles.words} {...hiddenFromScreenReader}>
            <FitText style={styles.title} slotStyle={styles.titleSlot}>
              {title}
            </FitText>
            <FitWrapText
              style={styles.body}
              slotStyle={{ height: bodyHeight }}
              lines={introLines}
              height={bodyHeight}
            >
              {body}
            </FitWrapText>
            <KeyFace label={t('trades.pouch.intro.cta')} style={styles.key} />
          </View>
        </Press>
        <Press
          label={t('common.close')}
          blocked={closing}
          style={styles.close}
          onPress={() => setClosing(true)}
        >
          <Icon name="close" size={sheets.icon.more} color={colors.textMuted} />
        </Press>
      </View>
    </Animated.View>
  );
});

/** Animates from 1 to 0 after closing. */
function useFolding(closing: boolean, onGone: () => void): Animated.Value {
  const [room] = useState(() => new Animated.Value(1));
  const gone = useEffectEvent(onGone);
  useEffect(() => {
    if (!closing) return;
    const run = animateTo(room, { delay: 0, dur: duration.base }, { toValue: 0, native: false });
    run.start(({ finished }) => {
      if (finished) gone();
    });
    return () => run.stop();
  }, [closing, room]);
  return room;
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.sm,
    height: blockHeight,
    paddingHorizontal: settingsRow.padX,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  pressed: { backgroundColor: colors.surfaceHigh },
  labelSlot: { flex: 1, marginLeft: space.xs },
  label: { ...type.bodyStrong, color: colors.text },

  // As wide as the screen, so that the card's shadow is not cut off while it collapses.
  slot: { marginHorizontal: -screenGutter, paddingHorizontal: screenGutter },
  closing: { overflow: 'hidden', pointerEvents: 'none' },
  card: { borderRadius: radius.lg, backgroundColor: colors.surface, boxShadow: depth.raised },
  press: {
    flex: 1,
    flexDirection: 'row',
    justifyContent: 'flex-start',
    gap: space.md,
    padding: introPad,
    borderRadius: radius.lg,
  },
  tradeIntroHeightPressed: { backgroundColor: colors.surfaceHigh },
  words: { flex: 1 },
  titleSlot: { marginRight: touchMin - introPad, marginBottom: space.xs },
  title: { ...type.bodyStrong, color: colors.text },
  body: { ...type.caption, color: colors.textBody },
  key: { alignSelf: 'flex-start', marginTop: space.sm },
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: touchMin,
    height: touchMin,
    alignItems: 'center',
  },
});
