import { useMemo } from 'react';
import { GiftPendingSheet } from '@/social/giving/GiftPendingSheet';
import { GiftSheet } from '@/social/giving/GiftSheet';
import { TradeShelfSheet } from '@/social/trades/TradeShelfSheet';
import type { PouchSheet } from './usePouchGiving';

type Props = { sheet: PouchSheet | null; onClose: () => void };

/** Over the pouch: a sample to give away, or what of a creature has been set aside. */
export function PouchSheets({ sheet, onClose }: Props) {
  const gift = sheet?.kind === 'gift' ? sheet : null;
  const pending = sheet?.kind === 'pending' ? sheet.stack : null;
  const shelf = sheet?.kind === 'shelf' ? sheet.stack : null;
  const friendId = gift?.friendId;
  const friend = useMemo(() => (friendId ? { id: friendId, name: null } : null), [friendId]);
  return (
    <>
      <GiftSheet
        cardId={gift?.stack.cardId ?? null}
        name={gift?.stack.name ?? ''}
        friend={friend}
        trade={gift?.trade}
        shelve={gift?.stack.shelve}
        onClose={onClose}
      />
      <GiftPendingSheet
        target={pending && { ...pending, waiting: pending.giftWaiting ?? 0 }}
        onClose={onClose}
      />
      <TradeShelfSheet
        target={shelf && { ...shelf, onShelf: shelf.onShelf ?? 0, waiting: shelf.giftWaiting ?? 0 }}
        onClose={onClose}
      />
    </>
  );
}
