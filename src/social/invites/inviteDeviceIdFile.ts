import { readDeviceKey } from '@/api/deviceKey';
import { INVITE_DEVICE_ID_KEY } from '@/foundation/storageKeys';
import { phoneTexts, writeStoredText } from '@/foundation/storedText';
import {
  generateGuestKeys,
  guestKeysStore,
  guestRandomBytes,
  parseGuestKeys,
} from '@/session/guestKeys';

const rememberInviteDeviceId = (deviceId: string) =>
  writeStoredText(INVITE_DEVICE_ID_KEY, deviceId);

/**
 * Names the phone to the server, which gives one gift to each. Nothing where the phone has an identifier of
 * its own: that one goes with every request. Rejects while the phone cannot say which it has named before.
 */
export async function resolveInviteDeviceId(): Promise<string | undefined> {
  if (readDeviceKey()) return undefined;
  const known =
    parseGuestKeys(await guestKeysStore.read())?.deviceId ??
    (await phoneTexts.getAsync(INVITE_DEVICE_ID_KEY));
  if (known) return known;
  const { deviceId } = generateGuestKeys(guestRandomBytes);
  rememberInviteDeviceId(deviceId);
  return deviceId;
}
