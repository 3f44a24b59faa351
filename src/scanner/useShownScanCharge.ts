import { useScanCharge } from '@/api/stores/scanChargeStore';

/** All screens read the charge with this hook, so that they show the same value. */
export const useShownScanCharge = useScanCharge;
