import { accountApi } from '@/api/accountApi';
import { isApiStatus } from '@/api/apiErrors';
import type { AskOutcome } from '@/contract/guidance';
import { logWalk } from '@/foundation/walkLog';
import { markNotifSoftAskShownHere } from '@/notifications/notifPermissionActions';
import { openLoginWall, useLoginWall } from '@/session/loginWall';
import { dropSignInSoftAsks, takeCurrentSoftAsk, useSoftAskStore } from './softAskStore';

/** The trigger of a sign-in that an action requires. */
export const SIGN_IN_NEED_TRIGGER = 'need';

/** Reports to the server how an ask ended. Sent once; never fails. */
export async function reportAskOutcome(outcome: AskOutcome): Promise<void> {
  const ask = outcome.kind === 'signin' ? `signin/${outcome.trigger}` : outcome.kind;
  const line = `outcome ${ask} ${outcome.outcome}`;
  try {
    await accountApi.postAskOutcome(outcome);
    logWalk('ask', line);
  } catch (error) {
    if (isApiStatus(error, 404)) return;
    logWalk('ask', `${line} failed ${String(error).slice(0, 80)}`);
  }
}

/** Call after every Google sign-in: it completes the ask that is open. */
export function noteSignedInForAsks(): void {
  const { current } = useSoftAskStore.getState();
  if (current?.kind === 'signin') {
    takeCurrentSoftAsk();
    void reportAskOutcome({ kind: 'signin', trigger: current.trigger, outcome: 'signed_in' });
  } else if (useLoginWall.getState().phase === 'open') {
    void reportAskOutcome({ kind: 'signin', trigger: SIGN_IN_NEED_TRIGGER, outcome: 'signed_in' });
  }
  dropSignInSoftAsks();
}

export function declineSoftAsk(): void {
  const ask = takeCurrentSoftAsk();
  if (ask?.kind === 'signin') {
    void reportAskOutcome({ kind: 'signin', trigger: ask.trigger, outcome: 'later' });
  } else if (ask) {
    markNotifSoftAskShownHere();
    void reportAskOutcome({ kind: 'notifications', outcome: 'later' });
  }
}

/** Opens the login wall. The action runs after the player has signed in. */
export function requestSignIn(
  trigger: string,
  action: string,
  params: Record<string, unknown> = {},
): void {
  logWalk('ask', `sign-in ${trigger} action=${action}`);
  openLoginWall({ action, params });
}

/** Call when the player closes the login wall without signing in. */
export function dismissNeedSheet(): void {
  const wall = useLoginWall.getState();
  if (wall.phase !== 'open') return;
  void reportAskOutcome({ kind: 'signin', trigger: SIGN_IN_NEED_TRIGGER, outcome: 'later' });
  wall.dismiss();
}
