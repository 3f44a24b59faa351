import { useEffect } from 'react';
import { announce } from '@/foundation/announce';
import { autoDismissAfter } from '@/foundation/autoDismissAfter';
import { useScreenReader } from '@/foundation/screenReader';
import { isToastWaiting, useToastStore } from '@/foundation/toastStore';
import { ToastLayer } from './ToastLayer';

const SHOWN_MS = 3800;

/** Removes the current toast after its time. `ToastLayer` renders it. */
export function ToastHost() {
  const { message, token, onPress, clear } = useToastStore();
  const offer = onPress !== null;
  // Queries the screen reader's state early, so that it is known before the first announcement.
  useScreenReader();

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new toast with the same text restarts the timer
  useEffect(() => {
    if (message === null) return;
    announce(message);
    return autoDismissAfter(SHOWN_MS, clear, { offer: offer && !isToastWaiting() }) ?? undefined;
  }, [message, token, offer, clear]);

  return <ToastLayer />;
}
