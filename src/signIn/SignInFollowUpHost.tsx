import { router } from 'expo-router';
import { useEffect, useRef } from 'react';
import { useLoginWall } from '@/session/loginWall';
import { isLoginOfferActive } from './loginOfferStore';
import { type SignInOutcome, useSignInOutcome } from './signInOutcomeStore';
import { confirmSignIn } from './useSignInFollowUp';

/** After a sign-in, shows its result, or continues the pending action at once. */
export function SignInFollowUpHost() {
  const outcome = useSignInOutcome((state) => state.outcome);
  const isWallOpen = useLoginWall((wall) => wall.phase === 'open');
  const handled = useRef<SignInOutcome | null>(null);

  useEffect(() => {
    if (!outcome || outcome === handled.current || isWallOpen) return;
    handled.current = outcome;
    if (isLoginOfferActive()) return;
    const isWorthTelling = outcome.merged || (outcome.fromGuest && !outcome.viaNeed);
    if (isWorthTelling) router.navigate('/signed-in?from=elsewhere');
    else confirmSignIn();
  }, [outcome, isWallOpen]);

  return null;
}
