import { useScanCharge } from '@/api/stores/scanChargeStore';

/** The charge as all screens show it, from one place. */
export const useShownScanCharge = useScanCharge;
