import { useEffect } from 'react';
import { applyMeScanCharge, scanChargeReadTicket } from '@/api/stores/scanChargeStore';
import { devChargeState } from './cases/chargeCases';

/** The gauge stands as the case finds it. A name that is no case leaves it alone. */
export function setDevCharge(caseId: string | null): void {
  const charge = devChargeState(caseId)?.charge;
  if (!charge || charge.status === 'loading') return;
  applyMeScanCharge(charge.status === 'on' ? charge : null, scanChargeReadTicket());
}

export function useDevChargeCase(caseId: string | null): void {
  useEffect(() => setDevCharge(caseId), [caseId]);
}
