import { device } from '@/platform/device/device';

/** The phone's identifier as the server takes it, or null. */
export function normalizeDeviceKey(value: string | null): string | null {
  const key = value?.trim() ?? '';
  return /^[A-Za-z0-9._:-]{8,128}$/.test(key) ? key : null;
}

/** Asks the phone once; the answer, also a missing one, holds for the run. */
export function createDeviceKeyReader(read: () => string | null): () => string | null {
  let known: string | null | undefined;
  return () => {
    if (known === undefined) {
      try {
        known = normalizeDeviceKey(read());
      } catch {
        known = null;
      }
    }
    return known;
  };
}

export const readDeviceKey = createDeviceKeyReader(() => device.androidId());
