import type { TradeBox } from '@/contract/trades';
import { devGiftOpenCase } from './giftOpenCases';
import { caseStacks } from './pouchCases';
import { inTurn } from './sampleNames';

/** A trade has brought the very card that a gift brings in its case. */
export function devTradeBox(id: string): TradeBox {
  const { state } = devGiftOpenCase('openNewCell') ?? {};
  if (state?.phase !== 'opened') throw new Error('The gift of this case is not opened.');
  const { preview, result } = state;
  const { origin, card, album } = result;
  return {
    id,
    createdAt: '2026-10-24T10:00:00.000Z',
    genus: preview.genus,
    from: preview.from,
    gave: { name: inTurn(caseStacks(), 0).name },
    origin,
    outcome: 'newCard',
    card,
    album,
  };
}
