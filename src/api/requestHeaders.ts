import { useLocaleStore } from '@/i18n/localeStore';
import { device } from '@/platform/device/device';
import { readDeviceKey } from './deviceKey';
import {
  notifPermissionHeaderValue,
  useNotifPermissionStore,
  whenNotifPermissionSettled,
} from './notifPermissionStore';
import { relaxedRangeHeaderValue } from './relaxedRange';
import { useRelaxedRangeStore } from './stores/relaxedRangeStore';

const DEVICE_KEY_HEADER = 'x-device-key';
const NOTIF_PERMISSION_HEADER = 'x-notif-permission';
const TIMEZONE_HEADER = 'x-timezone';
const RELAXED_RANGE_HEADER = 'X-Relaxed-Range';

/** IANA name, such as "Europe/London". */
export function deviceTimeZone(): string | null {
  try {
    return device.timeZone() || null;
  } catch {
    return null;
  }
}

/**
 * Adds the headers with device information that every request sends. They override those of the
 * caller.
 */
export async function deviceHeaders(given: Record<string, string> = {}): Promise<Headers> {
  const headers = new Headers({
    Accept: 'application/json',
    'Accept-Language': useLocaleStore.getState().lang,
  });
  const set = (name: string, value: string | null) => value !== null && headers.set(name, value);
  for (const [name, value] of Object.entries(given)) set(name, value);
  set(DEVICE_KEY_HEADER, readDeviceKey());
  await whenNotifPermissionSettled();
  const { os, promptedHere } = useNotifPermissionStore.getState();
  set(NOTIF_PERMISSION_HEADER, notifPermissionHeaderValue(os, promptedHere));
  set(TIMEZONE_HEADER, deviceTimeZone());
  return headers;
}

/** Copies the headers and adds the player's token, if any. */
export function signedHeaders(headers: Headers, token: string | null, anonymous: boolean): Headers {
  const signed = new Headers(headers);
  signed.delete('Authorization');
  signed.delete(RELAXED_RANGE_HEADER);
  if (token) signed.set('Authorization', `Bearer ${token}`);
  const { enabled, grantedRangeM } = useRelaxedRangeStore.getState();
  const range = { enabled, grantedRangeM, authorized: token !== null, anonymous };
  const relaxed = relaxedRangeHeaderValue(range);
  if (relaxed !== null) signed.set(RELAXED_RANGE_HEADER, relaxed);
  return signed;
}
