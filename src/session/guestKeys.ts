import type { GuestKeys } from '@/contract/account';
import { asObject } from '@/contract/asObject';
import { GUEST_DEVICE_KEY } from '@/foundation/storageKeys';
import { deviceSecureStore } from '@/foundation/storedText';
import { type RandomBytes, randomBytes } from '@/platform/crypto/crypto';

type GuestKeysStore = {
  read: () => Promise<string | null>;
  write: (text: string) => Promise<void>;
};

export const guestRandomBytes: RandomBytes = randomBytes;

export const guestKeysStore: GuestKeysStore = {
  read: () => deviceSecureStore.getAsync(GUEST_DEVICE_KEY),
  write: (text) => deviceSecureStore.setAsync(GUEST_DEVICE_KEY, text),
};

export const clearGuestKeys = (): Promise<void> =>
  deviceSecureStore.deleteAsync(GUEST_DEVICE_KEY).catch(() => {});

export function generateGuestKeys(random: RandomBytes): GuestKeys {
  const hex = (count: number) => {
    const bytes = random(count);
    if (bytes.length < count) {
      throw new Error('guest keys: random source returned too few bytes');
    }
    return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  };
  const deviceId = `yk-${hex(16)}`;
  return { deviceId, deviceSecret: hex(32) };
}

export function isValidGuestKeys(value: unknown): value is GuestKeys {
  const { deviceId, deviceSecret } = asObject(value);
  return (
    typeof deviceId === 'string' &&
    /^[A-Za-z0-9._:-]{8,128}$/.test(deviceId) &&
    typeof deviceSecret === 'string' &&
    deviceSecret.length >= 32 &&
    deviceSecret.length <= 256
  );
}

export function parseGuestKeys(text: string | null): GuestKeys | null {
  try {
    const value: unknown = JSON.parse(text ?? '');
    return isValidGuestKeys(value) ? value : null;
  } catch {
    return null;
  }
}

export const serializeGuestKeys = ({ deviceId, deviceSecret }: GuestKeys): string =>
  JSON.stringify({ deviceId, deviceSecret });

/**
 * Returns the guest's device keys, and creates them on first use. Rejects if the store cannot be
 * read: overwriting existing keys would lose the guest's progress for good.
 */
export async function ensureGuestKeys(
  store: GuestKeysStore,
  random: RandomBytes,
): Promise<{ keys: GuestKeys; fresh: boolean }> {
  const stored = parseGuestKeys(await store.read());
  if (stored) return { keys: stored, fresh: false };
  const keys = generateGuestKeys(random);
  await store.write(serializeGuestKeys(keys));
  return { keys, fresh: true };
}
