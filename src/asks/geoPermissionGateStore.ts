import { create } from 'zustand';

type GeoPermissionGate = { settled: boolean; markSettled: () => void };

/** Turns settled once the player has answered for the location in this run; other asks wait for it. */
export const useGeoPermissionGate = create<GeoPermissionGate>((set, get) => ({
  settled: false,
  markSettled: () => {
    if (!get().settled) set({ settled: true });
  },
}));

export function markGeoPermissionSettled(): void {
  useGeoPermissionGate.getState().markSettled();
}
