import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { TradeShelfItem } from '@/contract/trades';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { giftDayText, giftKindKey } from '../gifts/giftWording';
import { type SetAside, SetAsideRow } from '../giving/SetAsideRow';
import { keyPairGap, keyPairPadX } from '../giving/useKeyPairFit';

type Props = SetAside & {
  item: TradeShelfItem;
  /** Another player has just traded for it. */
  traded: boolean;
  onTake: (sampleId: string) => void;
};

/** A spare on the player's shelf, with a button to take it back. */
export const ShelfRow = memo(function ShelfRow(props: Props) {
  const { item, taking, busy, traded, failed, leaving, onTake } = props;
  const { t, i18n } = useTranslation();
  const scale = useFontScale();
  const { genus, sampleId } = item;
  const meta = t('trades.shelf.meta', {
    kind: t(`gifts.pending.kind.${giftKindKey(item.kind)}`),
    finish: t(`cardRarity.${item.finish}`).toLocaleLowerCase(i18n.language),
    date: giftDayText(item.shelvedAt, i18n.language, 'short'),
  });
  return (
    <SetAsideRow
      {...props}
      id={sampleId}
      genus={genus}
      title={genus.name}
      meta={meta}
      news={traded ? t('trades.shelf.gone') : failed ? t('gifts.pending.offline') : null}
    >
      <View style={styles.keys}>
        <View style={styles.half} />
        <View style={styles.half}>
          <KeyButton
            variant="secondary"
            label={t('trades.shelf.take')}
            // At a large font size, the label needs the icon's space.
            icon={scale > 1 ? undefined : 'arrow-undo-outline'}
            padX={keyPairPadX}
            disabled={(busy && !taking) || leaving || traded}
            spinner={taking}
            onPress={() => onTake(sampleId)}
          />
        </View>
      </View>
    </SetAsideRow>
  );
});

const styles = StyleSheet.create({
  // At the same position as the button in the rows of waiting gifts.
  keys: { flexDirection: 'row', gap: keyPairGap },
  half: { flex: 1 },
});
