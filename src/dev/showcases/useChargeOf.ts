import { useEffect } from 'react';
import {
  getScanCharge,
  type ScanChargeState,
  useScanChargeStore,
} from '@/api/stores/scanChargeStore';
import { useFifthScanCoach } from '@/map/hud/fifthScanCoachStore';
import { devChargeState } from '../cases/chargeCases';

/** The charge stays what it is in a case, whatever the server tells of the player's. */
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

/** The gauge stands as the case finds it. A name that is no case leaves it alone. */
export function useChargeOf(caseId: string | null | undefined): void {
  useEffect(() => {
    const { charge, coachPending = false } = devChargeState(caseId) ?? {};
    useFifthScanCoach.setState({ shown: !coachPending });
    return charge && holdCharge(charge);
  }, [caseId]);
}
