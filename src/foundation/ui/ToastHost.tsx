import { useEffect } from 'react';
import { passAfter } from '@/foundation/passAfter';
import { say } from '@/foundation/say';
import { useScreenReader } from '@/foundation/screenReader';
import { useToastStore } from '@/foundation/toastStore';
import { ToastLayer } from './ToastLayer';

const SHOWN_MS = 3800;

/** Shows the current toast over all screens and takes it off when its time is up. */
export function ToastHost() {
  const { message, token, onPress, clear } = useToastStore();
  const offer = onPress !== null;
  // Asked before the first word is to be said.
  useScreenReader();

  // biome-ignore lint/correctness/useExhaustiveDependencies: an equal text starts its time anew.
  useEffect(() => {
    if (message === null) return;
    say(message);
    return passAfter(SHOWN_MS, clear, { offer }) ?? undefined;
  }, [message, token, offer, clear]);

  return <ToastLayer />;
}
