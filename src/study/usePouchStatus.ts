import { useEffect, useReducer } from 'react';
import { useTranslation } from 'react-i18next';
import { serverNowMs } from '@/api/serverClock';
import { useScanCharge } from '@/api/stores/scanChargeStore';
import type { PouchSummary } from '@/contract/pouch';
import { pouchStatusText } from './pouchTexts';

const minuteMs = 60_000;

/** The pouch in one line, which stays true while time passes. */
export function usePouchStatus(pouch: PouchSummary | null): string {
  const { t } = useTranslation();
  const charge = useScanCharge();
  const [, redraw] = useReducer((minute: number) => minute + 1, 0);
  const tellsTime = pouch !== null && !pouch.full && pouch.count > 0;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each pouch begins a minute of its own
  useEffect(() => {
    if (!tellsTime) return;
    const timer = setInterval(redraw, minuteMs);
    return () => clearInterval(timer);
  }, [tellsTime, pouch]);
  if (!pouch) return '';
  const pending = charge.status === 'on' && charge.stonePending;
  return pouchStatusText(t, pouch, pending, serverNowMs());
}
