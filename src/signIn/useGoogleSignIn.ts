import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ApiError, isClientError, NetworkError } from '@/api/apiErrors';
import { SecureStoreError } from '@/foundation/storedText';
import { logWalk } from '@/foundation/walkLog';
import type { TextKey } from '@/i18n/textKeys';
import { completeGoogleSignIn } from './googleSignInActions';
import { codeOf, signInWithGoogleNative, signOutNativeGoogle } from './nativeGoogleActions';
import { startNotes } from './startNotes';

/**
 * Runs one Google sign-in at a time, from the press to the new session. `error` is a translation
 * key.
 */
export function useGoogleSignIn(onBusyChange?: (busy: boolean) => void) {
  const queryClient = useQueryClient();
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<TextKey | null>(null);
  const running = useRef(false);

  const report = useEffectEvent((isBusy: boolean) => onBusyChange?.(isBusy));
  useEffect(() => report(busy), [busy]);
  useEffect(() => () => report(false), []);

  const signIn = async () => {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    setError(null);
    try {
      setError(await run());
    } finally {
      running.current = false;
      setBusy(false);
    }
  };

  const note = (failure: unknown) => {
    const message = failure instanceof Error ? failure.message : String(failure);
    logWalk('auth', `google sign-in failed ${codeOf(failure) ?? ''} ${message.slice(0, 120)}`);
  };

  /** Android would use the rejected account again, without asking which one. */
  const refuse = async (reason: TextKey): Promise<TextKey> => {
    await signOutNativeGoogle();
    return reason;
  };

  /** The translation key of the error; null if the player has signed in or cancelled. */
  const run = async (): Promise<TextKey | null> => {
    let idToken: string | null;
    try {
      idToken = await signInWithGoogleNative();
    } catch (failure) {
      note(failure);
      return 'auth.googleFailed';
    }
    if (idToken === null) return null;
    try {
      const { kind } = await completeGoogleSignIn(idToken, queryClient);
      return kind === 'alreadyLinked' ? await refuse('auth.alreadyLinked') : null;
    } catch (failure) {
      note(failure);
      if (failure instanceof NetworkError) return 'auth.networkError';
      if (failure instanceof SecureStoreError) return startNotes[failure.failed];
      if (isClientError(failure)) return refuse('auth.serverRejected');
      return failure instanceof ApiError ? 'auth.serverRejected' : 'auth.genericError';
    }
  };

  return { busy, error, signIn };
}
