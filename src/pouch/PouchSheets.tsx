import { GiftPendingSheet } from '@/social/giving/GiftPendingSheet';
import { GiftSheet } from '@/social/giving/GiftSheet';
import { TradeShelfSheet } from '@/social/trades/TradeShelfSheet';
import type { PouchSheet } from './usePouchGiving';

type Props = { sheet: PouchSheet | null; onClose: () => void };

/** The pouch's sheets: give a sample away, or manage a creature's set-aside samples. */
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
