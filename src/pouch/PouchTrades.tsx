import { router } from 'expo-router';
import { memo, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { PouchAnswer } from '@/contract/pouch';
import { FitText } from '@/foundation/ui/FitText';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Icon } from '@/foundation/ui/Icon';
import { KeyFace } from '@/foundation/ui/KeyFace';
import { Press } from '@/foundation/ui/Press';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { LeavingRow } from '@/social/LeavingRow';
import { TextPill } from '@/social/TextPill';
import { markTradeIntroShown, tradeIntroShown } from '@/social/trades/tradeIntroStore';
import { keySlotSm, radius, screenGutter, settingsRow, space, touchMin } from '@/tokens/layout';
import { colors, depth, lineHeight, type } from '@/tokens/palette';
import { sheets, trades } from '@/tokens/screens';

/** Opens the trades, and introduces them once. Empty while there is nothing to trade. */
export function PouchTrades({ pouch }: { pouch: PouchAnswer | null }) {
  const trade = pouch?.trade;
  const [introduces, setIntroduces] = useState<boolean | null>(null);
  // Decided once per visit, when the pouch has loaded.
  if (introduces === null && pouch) setIntroduces(trade !== undefined && !tradeIntroShown());
  useEffect(() => {
    if (introduces) markTradeIntroShown();
  }, [introduces]);
  if (!trade) return null;
  const open = () => {
    markTradeIntroShown();
    setIntroduces(false);
    router.navigate('/trades');
  };
  return (
    <View style={styles.place}>
      {introduces && <TradeIntroCard onLook={open} onGone={() => setIntroduces(false)} />}
      <TradePouchBlock pairs={trade.pairs} onPress={open} />
    </View>
  );
}

type BlockProps = {
  /** Number of pairs on offer; null while trading is not available. */
  pairs: number | null;
  onPress: () => void;
};

const { blockHeight, blockIcon } = trades.pouch;

/** Opens the trades from the pouch. */
const TradePouchBlock = memo(function TradePouchBlock({ pairs, onPress }: BlockProps) {
  const { t } = useTranslation();
  const label = t('trades.pouch.block');
  const count = pairs ? t('trades.pouch.pairs', { count: pairs }) : null;
  return (
    <Press
      label={count ? `${label}, ${count}` : label}
      lightens
      style={styles.row}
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

type IntroProps = {
  onLook: () => void;
  /** Called when the card has collapsed. */
  onGone: () => void;
};

const { introGap, introIcon, introLines, introPad } = trades.pouch;

const tradeIntroHeight = (s: number): number =>
  2 * introPad +
  lineHeight.body * s +
  space.xs +
  introLines * lineHeight.caption * s +
  space.sm +
  keySlotSm;

/** Introduces trading in the pouch, once. */
const TradeIntroCard = memo(function TradeIntroCard({ onLook, onGone }: IntroProps) {
  const { t } = useTranslation();
  const s = useFontScale();
  const [closing, setClosing] = useState(false);
  const height = tradeIntroHeight(s);
  const title = t('trades.pouch.intro.title');
  const body = t('trades.pouch.intro.body');
  const bodyHeight = introLines * lineHeight.caption * s;
  return (
    <View style={styles.slot}>
      <LeavingRow leaving={closing} height={height + introGap} onGone={onGone}>
        <View style={[styles.card, { height }]}>
          <Press
            label={`${title}. ${body}`}
            blocked={closing}
            lightens
            style={styles.press}
            onPress={onLook}
          >
            <Icon name="swap-horizontal" size={introIcon} color={colors.text} />
            <View style={styles.words} aria-hidden>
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
      </LeavingRow>
    </View>
  );
});

const styles = StyleSheet.create({
  place: { marginTop: trades.pouch.blockGap },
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
  labelSlot: { flex: 1, marginLeft: space.xs },
  label: { ...type.bodyStrong, color: colors.text },
  // As wide as the screen, so that the card's shadow is not cut off while it collapses.
  slot: { marginHorizontal: -screenGutter },
  card: {
    marginHorizontal: screenGutter,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  press: {
    flex: 1,
    flexDirection: 'row',
    justifyContent: 'flex-start',
    gap: space.md,
    padding: introPad,
    borderRadius: radius.lg,
  },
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
