import { useEffect, useReducer } from 'react';
import { useTranslation } from 'react-i18next';
import { serverNowMs } from '@/api/serverClock';
import type { PouchSummary } from '@/contract/pouch';
import { useShownScanCharge } from '@/scanner/useShownScanCharge';
import { pouchStatusText } from './pouchTexts';

const minuteMs = 60_000;

/** The status of the pouch in one line, updated every minute. */
export function usePouchStatus(pouch: PouchSummary | null): string {
  const { t } = useTranslation();
  const charge = useShownScanCharge();
  const [, redraw] = useReducer((minute: number) => minute + 1, 0);
  const tellsTime = pouch !== null && !pouch.full && pouch.count > 0;
  // biome-ignore lint/correctness/useExhaustiveDependencies: restarts the timer for each new pouch
  useEffect(() => {
    if (!tellsTime) return;
    const timer = setInterval(redraw, minuteMs);
    return () => clearInterval(timer);
  }, [tellsTime, pouch]);
  if (!pouch) return '';
  const pending = charge.status === 'on' && charge.stonePending;
  return pouchStatusText(t, pouch, pending, serverNowMs());
}
