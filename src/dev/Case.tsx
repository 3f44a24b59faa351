import { type ReactNode, useEffect, useState } from 'react';
import { api } from '@/api/api';
import { requestLimits } from '@/api/apiRequest';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import type { MeAnswer } from '@/contract/account';
import { useToastStore } from '@/foundation/toastStore';
import { ToastHost } from '@/foundation/ui/ToastHost';
import { type AccountKind, useSession } from '@/session/sessionStore';
import { trades } from '@/tokens/screens';
import { answerFrom, type CaseAnswers } from './caseServer';
import { endlessAnswer } from './cases/answers';
import { caseMe } from './cases/meCase';

type CaseState = {
  player?: AccountKind;
  me?: Partial<MeAnswer>;
  answers?: CaseAnswers;
  /** Sets state that does not come from a server response. */
  prepare?: () => void;
};

// Cases show errors immediately, without retries. Pending requests never time out, and brief
// messages stay.
const forever = 2 ** 31 - 1;
Object.assign(requestLimits.read, { timeoutMs: forever, attempts: 1 });
Object.assign(requestLimits.change, { timeoutMs: forever });
Object.assign(requestLimits, { slowMs: forever });
Object.assign(trades.sheet, { takenMs: forever });
Object.assign(trades.shelf, { tradedMs: forever });
const { queries, ...defaults } = queryClient.getDefaultOptions();
queryClient.setDefaultOptions({
  ...defaults,
  queries: { ...queries, retry: false, retryDelay: 0 },
});

/** Signs in a new player, which clears all data of the previous one. */
function beginSession(player: AccountKind): void {
  const session = useSession.getState();
  session.setSession('a.case.player', player, 'new');
  session.setSessionHydrated(true);
  useToastStore.getState().clear();
}

/**
 * Renders a screen for the player of a case. The case answers the app's requests instead of the
 * server.
 */
export function Case({ children, ...state }: CaseState & { children: ReactNode }) {
  const [isReady, setReady] = useState(false);
  const [{ player = 'account', me, answers, prepare }] = useState(state);
  useEffect(() => {
    let isOver = false;
    const user = { ...caseMe().user, guest: player === 'guest' };
    answerFrom({ 'GET /v1/me': caseMe({ user, ...me }), ...answers });
    beginSession(player);
    const begin = () => {
      if (isOver) return;
      prepare?.();
      setReady(true);
    };
    // The response of `GET /v1/me` fills the player's stores, as in the game.
    const isAnswered = answers?.['GET /v1/me'] !== endlessAnswer;
    void (isAnswered ? api.getMe() : Promise.resolve()).then(begin, begin);
    return () => {
      isOver = true;
    };
  }, [player, me, answers, prepare]);
  return (
    <QueryProvider>
      {isReady && children}
      <ToastHost />
    </QueryProvider>
  );
}
