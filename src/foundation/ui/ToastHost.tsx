import { useEffect } from 'react';
import { useToastStore } from '@/foundation/toastStore';
import { ToastLayer } from './ToastLayer';

const SHOWN_MS = 3800;

/** Shows the current toast over all screens and takes it off when its time is up. */
export function ToastHost() {
  const { message, token, clear } = useToastStore();

  // biome-ignore lint/correctness/useExhaustiveDependencies: an equal text starts its time anew.
  useEffect(() => {
    if (message === null) return;
    const timer = setTimeout(clear, SHOWN_MS);
    return () => clearTimeout(timer);
  }, [message, token, clear]);

  return <ToastLayer />;
}
