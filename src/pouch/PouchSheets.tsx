import { GiftPendingSheet } from '@/social/giving/GiftPendingSheet';
import { GiftSheet } from '@/social/giving/GiftSheet';
import { TradeShelfSheet } from '@/social/trades/TradeShelfSheet';
import type { PouchSheet } from './usePouchGiving';

type Props = { sheet: PouchSheet | null; onClose: () => void };

/** Over the pouch: a sample to give away, or what of a creature has been set aside. */
export function PouchSheets({ sheet, onClose }: Props) {
  switch (sheet?.kind) {
    case 'gift':
      return <GiftSheet {...sheet} onClose={onClose} />;
    case 'pending':
      return <GiftPendingSheet {...sheet} onClose={onClose} />;
    case 'shelf':
      return <TradeShelfSheet {...sheet} onClose={onClose} />;
    default:
      return null;
  }
}
