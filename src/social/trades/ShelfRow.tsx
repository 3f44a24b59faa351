import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { GiftGenusFigure } from '@/collection/album/GiftGenusFigure';
import type { TradeShelfItem } from '@/contract/trades';
import { useSaid } from '@/foundation/say';
import { FitText } from '@/foundation/ui/FitText';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { silent } from '@/foundation/ui/silent';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { fit, radius, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { trades } from '@/tokens/screens';
import { giftDayText, giftKindKey } from '../gifts/giftWording';
import { keyPairGap, keyPairPadX } from '../giving/useKeyPairFit';
import { LeavingRow } from '../LeavingRow';

type Props = {
  item: TradeShelfItem;
  /** Of the line over the key. */
  topH: number;
  /** From row to row. */
  step: number;
  taking: boolean;
  busy: boolean;
  /** Somebody was faster. */
  traded: boolean;
  /** Taking it has failed for want of a connection. */
  failed: boolean;
  leaving: boolean;
  /** It leaves, and no other row stays. */
  last: boolean;
  onTake: (sampleId: string) => void;
  onGone: (id: string, last: boolean) => void;
};

/** A spare on the player's shelf, and the key that takes it back. */
export const ShelfRow = memo(function ShelfRow(props: Props) {
  const { item, topH, step, taking, busy, traded, failed, leaving, last, onTake, onGone } = props;
  const { t, i18n } = useTranslation();
  const scale = useFontScale(trades.maxFontScale);
  const { genus, sampleId } = item;
  const news = traded ? t('trades.shelf.gone') : failed ? t('gifts.pending.offline') : null;
  useSaid(news);
  const meta = t('trades.shelf.meta', {
    kind: t(`gifts.pending.kind.${giftKindKey(item.kind)}`),
    finish: t(`cardRarity.${item.finish}`).toLocaleLowerCase(i18n.language),
    date: giftDayText(item.shelvedAt, i18n.language, 'short'),
  });
  return (
    <LeavingRow
      leaving={leaving}
      height={last ? undefined : step}
      onGone={() => onGone(sampleId, last)}
    >
      <View style={styles.card}>
        <View accessible role="img" aria-label={`${genus.name}, ${meta}`} style={{ height: topH }}>
          <View style={styles.top} {...silent}>
            <GiftGenusFigure genus={genus} />
            <View style={styles.words}>
              <Line style={styles.name}>{genus.name}</Line>
              <Line style={[styles.meta, news !== null && styles.news]}>{news ?? meta}</Line>
            </View>
          </View>
        </View>
        <View style={styles.keys}>
          <View style={styles.half} />
          <View style={styles.half}>
            <KeyButton
              variant="secondary"
              label={t('trades.shelf.take')}
              // Large letters need its room.
              icon={scale > 1 ? undefined : 'arrow-undo-outline'}
              maxFontScale={trades.maxFontScale}
              padX={keyPairPadX}
              disabled={(busy && !taking) || leaving || traded}
              spinner={taking}
              onPress={() => onTake(sampleId)}
            />
          </View>
        </View>
      </View>
    </LeavingRow>
  );
});

const Line = ({ style, children }: { style: object; children: string }) => (
  <FitText style={style} minScale={fit.minScale.text} maxFontScale={trades.maxFontScale}>
    {children}
  </FitText>
);

const styles = StyleSheet.create({
  card: {
    padding: space.md,
    gap: space.sm,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  // The key stands where the rows of waiting gifts have the same one.
  keys: { flexDirection: 'row', gap: keyPairGap },
  half: { flex: 1 },
  top: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.md },
  words: { flex: 1, gap: space.xs },
  name: { ...type.bodyStrong, color: colors.text },
  meta: { ...type.caption, color: colors.textMuted },
  news: { color: colors.textBody },
});
