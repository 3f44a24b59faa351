import { useLoginWall } from '@/session/loginWall';
import { useSignInOutcome } from './signInOutcomeStore';

/** Done with the last sign-in: the action that had to wait for it goes on. */
export function confirmSignIn(): void {
  useSignInOutcome.getState().clearOutcome();
  const wall = useLoginWall.getState();
  if (wall.phase === 'merged') wall.runRetry();
}

/** For the screen that tells how the sign-in went. */
export function useSignInFollowUp() {
  const outcome = useSignInOutcome((state) => state.outcome);
  const pendingAction = useLoginWall((wall) =>
    wall.phase === 'merged' ? (wall.retry?.action ?? null) : null,
  );
  return { outcome, pendingAction, confirm: confirmSignIn };
}
