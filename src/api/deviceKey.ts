import { device } from '@/platform/device/device';

/** Returns the device id in the format that the server accepts, or null. */
export function normalizeDeviceKey(value: string | null): string | null {
  const key = value?.trim() ?? '';
  return /^[A-Za-z0-9._:-]{8,128}$/.test(key) ? key : null;
}

/** Reads the device id once, and caches the result until the app is closed, even if it is null. */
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
