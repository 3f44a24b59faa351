import { useState } from 'react';
import { TradeSheet } from '@/social/trades/TradeSheet';
import { TradesScreen } from '@/social/trades/TradesScreen';
import { Case } from '../Case';
import { type CaseAnswers, endlessAnswer, refusedBy, withoutAnswer } from '../caseServer';
import { devTradeScreenCase, type FrozenTrade } from '../cases/tradeScreenCases';
import { tradesAnswer } from '../tradesAnswer';

const sheetAnswers = ({ phase, offer, sending, failure }: FrozenTrade): CaseAnswers => ({
  'GET /v1/me/trades/stacks/:cardId': phase === 'loading' || !offer ? endlessAnswer : offer,
  'POST /v1/me/trades': sending
    ? endlessAnswer
    : failure?.kind === 'pairTaken'
      ? refusedBy('TRADE_PAIR_TAKEN')
      : withoutAnswer,
});

/** The trade in the midst of something; all else the server tells. */
const frozenTrading = ({ sending, failure }: FrozenTrade) =>
  sending || failure ? { sending, failure, over: failure?.kind === 'pairTaken' } : undefined;

/** What others would give for the player's spares, and the sheet of a pair. */
export function TradesCase({ name }: { name: string | undefined }) {
  const [isOpen, setOpen] = useState(true);
  const trades = devTradeScreenCase(name);
  if (!trades) return null;
  const { state, sheet, tapSheet } = trades;
  return (
    <Case
      player={state.phase === 'guest' ? 'guest' : 'account'}
      answers={{
        'GET /v1/me/trades': tradesAnswer(state),
        ...sheetAnswers(sheet?.frozen ?? tapSheet),
      }}
    >
      <TradesScreen />
      <TradeSheet
        pair={(isOpen && sheet?.pair) || null}
        partnerFallback=""
        frozen={frozenTrading(sheet?.frozen ?? tapSheet)}
        onClose={() => setOpen(false)}
      />
    </Case>
  );
}
