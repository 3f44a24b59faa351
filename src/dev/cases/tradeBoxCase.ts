import type { TradeBox } from '@/contract/trades';
import { devGiftOpenCase } from './giftOpenCases';
import { caseStacks } from './pouchCases';
import { inTurn } from './sampleNames';

/** The result of a trade, with the same card as in the case of a gift. */
export function devTradeBox(id: string): TradeBox {
  const { state } = devGiftOpenCase('openNewCell') ?? {};
  if (state?.phase !== 'opened') throw new Error('This case has no opened gift.');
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
