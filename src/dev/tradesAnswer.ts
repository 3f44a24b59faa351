import type { TradesScreenAnswer } from '@/contract/trades';
import type { TradesScreenState } from '@/social/trades/tradeFailure';
import type { CaseAnswers } from './caseServer';
import { endlessAnswer, networkFailure, refusedBy } from './cases/answers';

const answer = (state: TradesScreenState, rest: Partial<TradesScreenAnswer> = {}) => ({
  onShelvesNow: state.onShelves,
  repeats: 0,
  status: {
    signedIn: state.phase !== 'guest',
    fieldDays: { days: 1, need: 3, left: state.phase === 'early' ? state.daysLeft : 0 },
    device: state.phase === 'device' ? 'other' : 'mine',
    today: { used: 1, max: 3, left: (state.phase === 'pairs' && state.leftToday) || 0 },
    shelf: { count: state.myShelf, max: 10 },
  },
  ...rest,
});

/** The server's response that leads to this state of the screen. */
export function tradesAnswer(state: TradesScreenState): CaseAnswers['GET /v1/me/trades'] {
  switch (state.phase) {
    case 'loading':
      return endlessAnswer;
    case 'offline':
      return networkFailure;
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
    case 'emptyShelf':
      return answer(state, { repeats: 2 });
    default:
      return answer(state);
  }
}
