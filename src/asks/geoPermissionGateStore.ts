import { createPhoneStore } from '@/foundation/phoneStore';

type GeoPermissionGate = { settled: boolean; markSettled: () => void };

/**
 * `settled` becomes true once the player has responded to the location request in this session of
 * the app. Other asks wait for it.
 */
export const useGeoPermissionGate = createPhoneStore<GeoPermissionGate>((set, get) => ({
  settled: false,
  markSettled: () => {
    if (!get().settled) set({ settled: true });
  },
}));

export function markGeoPermissionSettled(): void {
  useGeoPermissionGate.getState().markSettled();
}
