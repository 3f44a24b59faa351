import { createPhoneStore } from '@/foundation/phoneStore';

type GeoPermissionGate = { settled: boolean; markSettled: () => void };

/** Turns settled once the player has answered for the location in this run; other asks wait for it. */
export const useGeoPermissionGate = createPhoneStore<GeoPermissionGate>((set, get) => ({
  settled: false,
  markSettled: () => {
    if (!get().settled) set({ settled: true });
  },
}));

export function markGeoPermissionSettled(): void {
  useGeoPermissionGate.getState().markSettled();
}
