import { useEffect, useRef } from 'react';
import type { ToastTone } from '@/foundation/toastStore';
import { toastActivity } from './activityLog';

/** Tells and logs a key when it appears, and again only after it was gone. */
export function useToastActivityOnce(key: string | null, tone: ToastTone = 'plain'): void {
  const told = useRef<string | null>(null);
  useEffect(() => {
    if (key !== null && key !== told.current) toastActivity(key, undefined, tone);
    told.current = key;
  }, [key, tone]);
}
