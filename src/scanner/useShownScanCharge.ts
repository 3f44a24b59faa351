import { useScanCharge } from '@/api/stores/scanChargeStore';
import { useDevChargeOverride } from '@/devSeams/useDevCharge';

/** The charge as all screens show it, from one place. */
export const useShownScanCharge = () => useDevChargeOverride(useScanCharge());
