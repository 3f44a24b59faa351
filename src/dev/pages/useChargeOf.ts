import { useEffect } from 'react';
import {
  getScanCharge,
  type ScanChargeState,
  useScanChargeStore,
} from '@/api/stores/scanChargeStore';
import { useFifthScanCoach } from '@/map/hud/fifthScanCoachStore';
import { devChargeState } from '../cases/chargeCases';

/**
 * Keeps the case's scan charge, even if a response changes the player's own. Returns a function
 * that restores it.
 */
function holdCharge(charge: ScanChargeState): () => void {
  let told = getScanCharge();
  const hold = () => {
    const latest = getScanCharge();
    if (latest === charge) return;
    told = latest;
    useScanChargeStore.setState({ charge });
  };
  hold();
  const letGo = useScanChargeStore.subscribe(hold);
  return () => {
    letGo();
    useScanChargeStore.setState({ charge: told });
  };
}

/** Sets the scan charge of a case. An unknown case changes nothing. */
export function useChargeOf(caseId: string | null | undefined): void {
  useEffect(() => {
    const { charge, coachPending = false } = devChargeState(caseId) ?? {};
    useFifthScanCoach.setState({ shown: !coachPending });
    return charge && holdCharge(charge);
  }, [caseId]);
}
