import { createPhoneStore } from '@/foundation/phoneStore';

/** "blocked": refused, and the phone will not ask again. */
export type NotifPermission = 'unknown' | 'granted' | 'undetermined' | 'blocked';

type NotifPermissionState = {
  os: NotifPermission;
  /** The app's own ask was already shown on this phone. */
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

/** Requests tell the server of the permission, so the first ones wait for it, a moment at most. */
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

/** What the server is told; null for nothing. */
export function notifPermissionHeaderValue(os: NotifPermission, promptedHere: boolean) {
  if (os === 'granted' || os === 'blocked') return os;
  if (os === 'undetermined') return promptedHere ? 'prompted' : 'prompt';
  return null;
}
