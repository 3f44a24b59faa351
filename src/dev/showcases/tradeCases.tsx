import { useState } from 'react';
import type { TradesScreenAnswer } from '@/contract/trades';
import { TradeSheet } from '@/social/trades/TradeSheet';
import { TradesScreen } from '@/social/trades/TradesScreen';
import { Case } from '../Case';
import { type CaseAnswers, endlessAnswer, refusedBy, withoutAnswer } from '../caseServer';
import {
  devTradeScreenCase,
  type FrozenTrade,
  type TradeScreenState,
} from '../cases/tradeScreenCases';

const answer = (
  state: TradeScreenState,
  rest: Partial<TradesScreenAnswer>,
): TradesScreenAnswer => ({
  pairs: [],
  total: 0,
  blocked: null,
  onShelvesNow: state.onShelves ?? 0,
  repeats: 0,
  status: {
    signedIn: state.phase !== 'guest',
    fieldDays: { days: 1, need: 3, left: state.phase === 'early' ? state.daysLeft : 0 },
    device: state.phase === 'device' ? 'other' : 'mine',
    today: { used: 1, max: 3, left: state.phase === 'pairs' ? state.leftToday : 0 },
    shelf: { count: state.myShelf, max: 10 },
  },
  ...rest,
});

/** What the server says, so that the screen comes to this state. */
function screenAnswer(state: TradeScreenState): CaseAnswers['GET /v1/me/trades'] {
  switch (state.phase) {
    case 'loading':
      return endlessAnswer;
    case 'offline':
      return withoutAnswer;
    case 'error':
      return refusedBy('INTERNAL', 500);
    case 'pairs':
    case 'limit': {
      const { pairs, more, phase } = state;
      const blocked = phase === 'limit' ? 'limit' : null;
      return answer(state, { pairs, total: pairs.length + more, blocked });
    }
    case 'guest':
      return answer(state, { blocked: 'login' });
    case 'early':
    case 'device':
      return answer(state, { blocked: state.phase });
    default:
      return answer(state, { repeats: state.phase === 'emptyShelf' ? 2 : 0 });
  }
}

const sheetAnswers = ({ phase, offer, sending, failure }: FrozenTrade): CaseAnswers => ({
  'GET /v1/me/trades/stacks/:cardId': phase === 'loading' || !offer ? endlessAnswer : offer,
  // The key shows them when pressed.
  'POST /v1/me/trades': sending
    ? endlessAnswer
    : failure?.kind === 'pairTaken'
      ? refusedBy('TRADE_PAIR_TAKEN')
      : withoutAnswer,
});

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
        'GET /v1/me/trades': screenAnswer(state),
        ...sheetAnswers(sheet?.frozen ?? tapSheet),
      }}
    >
      <TradesScreen />
      <TradeSheet
        pair={(isOpen && sheet?.pair) || null}
        partnerFallback=""
        onClose={() => setOpen(false)}
      />
    </Case>
  );
}
