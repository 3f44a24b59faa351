import { useTranslation } from 'react-i18next';
import type { TradeShelfItem } from '@/contract/trades';
import { giftDayText, giftKindKey } from '../gifts/giftWording';
import { type SetAside, SetAsideRow } from '../giving/SetAsideRow';

type Props = SetAside & { item: TradeShelfItem; onTake: (sampleId: string) => void };

/** A spare on the player's shelf, with a button to take it back. */
export function ShelfRow({ item, onTake, ...row }: Props) {
  const { t, i18n } = useTranslation();
  const { genus, sampleId } = item;
  const meta = t('trades.shelf.meta', {
    kind: t(`gifts.pending.kind.${giftKindKey(item.kind)}`),
    finish: t(`cardRarity.${item.finish}`).toLocaleLowerCase(i18n.language),
    date: giftDayText(item.shelvedAt, i18n.language, 'short'),
  });
  return (
    <SetAsideRow
      {...row}
      id={sampleId}
      genus={genus}
      title={genus.name}
      meta={meta}
      goneText={t('trades.shelf.gone')}
      takeLabel={t('trades.shelf.take')}
      onTake={() => onTake(sampleId)}
    />
  );
}
