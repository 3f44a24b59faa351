import { createPhoneStore } from '@/foundation/phoneStore';

/** "blocked": denied, and Android will not show its dialog again. */
export type NotifPermission = 'unknown' | 'granted' | 'undetermined' | 'blocked';

type NotifPermissionState = {
  os: NotifPermission;
  /** The app has already asked for the permission on this device. */
  promptedHere: boolean;
};

export const NOTIF_PERMISSION_WAIT_MS = 400;

export const useNotifPermissionStore = createPhoneStore<NotifPermissionState>()(() => ({
  os: 'unknown',
  promptedHere: false,
}));

let settle: () => void = () => {};
const settled = new Promise<void>((resolve) => {
  settle = resolve;
});
let patience: ReturnType<typeof setTimeout> | undefined;

export function settleNotifPermissionUnknown(): void {
  clearTimeout(patience);
  settle();
}

/**
 * Resolves when the permission is known, or after a short timeout. The first requests wait for it,
 * since they send it to the server.
 */
export function whenNotifPermissionSettled(): Promise<void> {
  patience ??= setTimeout(settle, NOTIF_PERMISSION_WAIT_MS);
  return settled;
}

export function setOsNotifPermission(os: NotifPermission): void {
  if (os !== 'unknown') settleNotifPermissionUnknown();
  if (os !== useNotifPermissionStore.getState().os) useNotifPermissionStore.setState({ os });
}

export function setNotifPromptedHere(promptedHere: boolean): void {
  useNotifPermissionStore.setState({ promptedHere });
}

/** Returns the value of the request header, or null to omit it. */
export function notifPermissionHeaderValue(os: NotifPermission, promptedHere: boolean) {
  if (os === 'granted' || os === 'blocked') return os;
  if (os === 'undetermined') return promptedHere ? 'prompted' : 'prompt';
  return null;
}
