import { useLoginWall } from '@/session/loginWall';
import { useSignInOutcome } from './signInOutcomeStore';

/** Closes the result of the last sign-in, and continues the action that required it. */
export function confirmSignIn(): void {
  useSignInOutcome.getState().clearOutcome();
  const wall = useLoginWall.getState();
  if (wall.phase === 'merged') wall.runRetry();
}

export function useSignInFollowUp() {
  const outcome = useSignInOutcome((state) => state.outcome);
  const pendingAction = useLoginWall((wall) =>
    wall.phase === 'merged' ? (wall.retry?.action ?? null) : null,
  );
  return { outcome, pendingAction, confirm: confirmSignIn };
}
