import { useEffect, useState } from 'react';
import type { ScanFailure } from '@/scan/scanFailure';
import { type CtaRefusal, ctaRefusalOf } from './ctaRefusal';

/** The refusal that the main button explains, until its time is over or another scan begins. */
export function useCtaRefusal(
  lastFailure: ScanFailure | null,
  scannedId: () => string | null,
): CtaRefusal | null {
  const [refusal, setRefusal] = useState<CtaRefusal | null>(null);
  useEffect(() => {
    setRefusal(lastFailure && ctaRefusalOf(lastFailure, scannedId(), Date.now()));
  }, [lastFailure, scannedId]);

  const until = refusal?.until ?? null;
  useEffect(() => {
    if (until === null) return;
    const timer = setTimeout(() => setRefusal(null), Math.max(0, until - Date.now()));
    return () => clearTimeout(timer);
  }, [until]);

  return refusal;
}
