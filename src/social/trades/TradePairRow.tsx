import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { GiftGenusFigure } from '@/collection/album/GiftGenusFigure';
import type { GiftGenus } from '@/contract/gifts';
import type { TradePair } from '@/contract/trades';
import { FitText } from '@/foundation/ui/FitText';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Icon } from '@/foundation/ui/Icon';
import { KeyFace } from '@/foundation/ui/KeyFace';
import { Press } from '@/foundation/ui/Press';
import { albumRowCover, fit, keySlotSm, radius, smallIconSize, space } from '@/tokens/layout';
import { colors, depth, lineHeight, type } from '@/tokens/palette';
import { trades } from '@/tokens/screens';
import { giftKindKey } from '../gifts/giftWording';
import { LeavingRow } from '../LeavingRow';
import { withLeavingRows } from '../listRows';
import { TextPill } from '../TextPill';

type Props = {
  pair: TradePair;
  /** Shown if the partner has no name. */
  partnerFallback: string;
  s: number;
  /** Visible, but not available today. */
  dim: boolean;
  leaving: boolean;
  onOpen: (pair: TradePair) => void;
  onGone: (partnerSampleId: string) => void;
};

const { arrow } = trades;

/** One of the player's spares, beside another player's spare on offer for it. */
export const TradePairRow = memo(function TradePairRow(props: Props) {
  const { pair, partnerFallback, s, dim, leaving, onOpen, onGone } = props;
  const { t } = useTranslation();
  const { mine, theirs, partner, partnerSampleId } = pair;
  const names = { mine: mine.genus.name, theirs: theirs.genus.name };
  const kind =
    theirs.outcome === 'gold'
      ? t('trades.screen.gold')
      : t(`gifts.sheet.kind.${giftKindKey(theirs.kind)}`);
  const who = partner.name || partnerFallback;
  const friend = partner.friend ? t('trades.screen.friend') : null;
  const label = [t('trades.screen.pairA11y', names), kind, friend, who].filter(Boolean).join(', ');
  const blocked = dim || leaving;
  const parts = pairRowParts(s);
  return (
    <LeavingRow leaving={leaving} onGone={() => onGone(partnerSampleId)}>
      <Press
        label={label}
        blocked={blocked}
        lightens={!blocked}
        style={[styles.row, { height: tradePairRowHeight(s) }, dim && styles.dim]}
        onPress={() => onOpen(pair)}
      >
        <View style={styles.halves} aria-hidden>
          <Half genus={mine.genus} height={parts.names} quiet>
            {t('trades.pair.mine', { name: names.mine })}
          </Half>
          <View style={styles.arrow}>
            <Icon name="swap-horizontal" size={arrow.icon} color={colors.textMuted} />
          </View>
          <Half genus={theirs.genus} height={parts.names}>
            {names.theirs}
          </Half>
        </View>
        <View style={[styles.foot, { height: parts.meta }]}>
          <View style={styles.meta} aria-hidden>
            <FitText
              style={styles.kind}
              fallback={t(`gifts.pending.kind.${giftKindKey(theirs.kind)}`)}
            >
              {kind}
            </FitText>
            <View style={styles.partner}>
              {friend ? (
                <TextPill>{friend}</TextPill>
              ) : (
                // Player names resemble creature names: the icon tells them apart.
                <Icon name="person" size={smallIconSize} color={colors.textMuted} />
              )}
              <FitText style={styles.who} slotStyle={styles.whoSlot} minScale={fit.minScale.chip}>
                {who}
              </FitText>
            </View>
          </View>
          <KeyFace label={t('trades.screen.swap')} style={styles.key} disabled={blocked} />
        </View>
      </Press>
    </LeavingRow>
  );
});

/** The longest Russian name is one word of 16 letters, and must not break. */
const longestWordScale = 0.64;

type HalfProps = { genus: GiftGenus; height: number; quiet?: boolean; children: string };

const Half = ({ genus, height, quiet = false, children }: HalfProps) => (
  <View style={styles.half}>
    <GiftGenusFigure genus={genus} />
    <View style={[styles.name, { height }]}>
      <FitWrapText
        style={quiet ? styles.mine : styles.theirs}
        lines={trades.pair.nameLines}
        height={height}
        minScale={longestWordScale}
      >
        {children}
      </FitWrapText>
    </View>
  </View>
);

export const TradePairSkeleton = ({ s }: { s: number }) => (
  <View style={[styles.skeleton, { height: tradePairRowHeight(s) }]} />
);

const styles = StyleSheet.create({
  row: {
    justifyContent: 'flex-start',
    padding: space.md,
    gap: space.sm,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  dim: { opacity: trades.pair.dimOpacity },
  halves: { flexDirection: 'row' },
  half: { flex: 1, alignItems: 'center', gap: space.xs },
  arrow: {
    width: arrow.width,
    height: albumRowCover,
    alignItems: 'center',
    justifyContent: 'center',
  },
  name: { alignSelf: 'stretch' },
  mine: { ...type.body, color: colors.textMuted, textAlign: 'center' },
  theirs: { ...type.bodyStrong, color: colors.text, textAlign: 'center' },
  foot: { flexDirection: 'row', alignItems: 'center', gap: space.md },
  meta: { flex: 1 },
  kind: { ...type.caption, color: colors.textBody },
  partner: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  who: { ...type.caption, color: colors.textMuted },
  whoSlot: { flexShrink: 1 },
  key: { width: trades.sheet.sideKeyWidth },
  skeleton: { borderRadius: radius.lg, backgroundColor: colors.surfaceMuted },
});

const { nameLines, metaLines } = trades.pair;

/** Sizes of a pair's row at a font scale. They do not depend on the texts. */
const pairRowParts = (scale: number) => ({
  names: nameLines * lineHeight.body * scale,
  meta: Math.max(keySlotSm, metaLines * lineHeight.caption * scale),
});

export function tradePairRowHeight(scale: number): number {
  const { names, meta } = pairRowParts(scale);
  return 2 * space.md + albumRowCover + space.xs + names + space.sm + meta;
}

export const pairKey = ({ partnerSampleId }: TradePair) => partnerSampleId;

/** A pair that was taken fades out in place. If none is left, all disappear at once. */
export const mergePairRows = (
  previous: readonly TradePair[],
  next: readonly TradePair[],
  leaving: ReadonlySet<string>,
): TradePair[] => (next.length > 0 ? withLeavingRows(previous, next, leaving, pairKey) : []);
