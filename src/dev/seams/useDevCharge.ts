import { useLocalSearchParams } from 'expo-router';
import { useEffect } from 'react';
import type { ScanChargeState } from '@/api/stores/scanChargeStore';
import type * as release from '@/devSeams/useDevCharge';
import { createPhoneStore } from '@/foundation/phoneStore';
import { useFifthScanCoach } from '@/map/hud/fifthScanCoachStore';
import { devChargeState } from '../cases/chargeCases';

const useOverride = createPhoneStore<{ charge: ScanChargeState | null }>(() => ({ charge: null }));

const setDevChargeOverride = (charge: ScanChargeState | null): void =>
  useOverride.setState({ charge });

/** A case's charge stays, whatever the server tells of the player's. */
export const useDevChargeOverride: typeof release.useDevChargeOverride = (live) =>
  (useOverride(({ charge }) => charge) as typeof live | null) ?? live;

/** The gauge stands as the case finds it. A name that is no case leaves it alone. */
export function useChargeOf(caseId: string | null | undefined): void {
  useEffect(() => {
    const { charge = null, coachPending = false } = devChargeState(caseId) ?? {};
    setDevChargeOverride(charge);
    useFifthScanCoach.setState({ shown: !coachPending });
    return () => setDevChargeOverride(null);
  }, [caseId]);
}

export const useDevChargeCase: typeof release.useDevChargeCase = (caseId) => {
  const { chargeCase } = useLocalSearchParams<{ chargeCase?: string }>();
  useChargeOf(caseId ?? chargeCase);
};
