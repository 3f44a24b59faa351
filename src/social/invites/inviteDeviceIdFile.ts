import { readDeviceKey } from '@/api/deviceKey';
import { INVITE_DEVICE_ID_KEY } from '@/foundation/storageKeys';
import { deviceSecureStore, writeStoredText } from '@/foundation/storedText';
import {
  generateGuestKeys,
  guestKeysStore,
  guestRandomBytes,
  parseGuestKeys,
} from '@/session/guestKeys';

const rememberInviteDeviceId = (deviceId: string) =>
  writeStoredText(INVITE_DEVICE_ID_KEY, deviceId);

/**
 * An id for this device, because the server gives only one gift to each. Undefined if the device
 * has its own identifier, which all requests already contain. Rejects while the stored id cannot be
 * read.
 */
export async function resolveInviteDeviceId(): Promise<string | undefined> {
  if (readDeviceKey()) return undefined;
  const known =
    parseGuestKeys(await guestKeysStore.read())?.deviceId ??
    (await deviceSecureStore.getAsync(INVITE_DEVICE_ID_KEY));
  if (known) return known;
  const { deviceId } = generateGuestKeys(guestRandomBytes);
  rememberInviteDeviceId(deviceId);
  return deviceId;
}
