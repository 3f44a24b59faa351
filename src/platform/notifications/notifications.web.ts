import { askPermission } from '../phone/askPermission.web';
import { logPhoneEvent, phoneEvents, phoneState } from '../phone/phoneState.web';
import { phoneStorage } from '../phone/phoneStorage.web';
import type { PhonePush } from '../phone/phoneTypes';
import { bannerMs, showBanner } from '../phone/systemBanner.web';
import type {
  LocalNotification,
  NotificationChannel,
  NotificationPermission,
  NotificationTap,
} from './notifications';

export { dropPushToken, getPushToken } from './pushStream.web';

export async function getPermission(): Promise<NotificationPermission> {
  const permission = phoneState.get().notificationPermission;
  return { granted: permission === 'granted', canAskAgain: permission !== 'blocked' };
}

export async function requestPermission(): Promise<NotificationPermission> {
  await askPermission('notificationPermission');
  return getPermission();
}

const channels = new Set<string>();

export async function setChannel({ id }: NotificationChannel): Promise<void> {
  channels.add(id);
}

let shownWhileOpen = false;

export function showWhileOpen(): void {
  shownWhileOpen = true;
}

type Shown = PhonePush & { channel: string | null };

const storage = phoneStorage('phone');
const latestKey = 'latestNotification';

function show(shown: Shown): void {
  logPhoneEvent('notifications', shown);
  showBanner({ ...shown, onPress: () => phoneEvents.tapNotification(shown.data) });
}

/** Shows nothing without the permission, or on a channel that does not exist, as on a phone. */
function arrive(shown: Shown): void {
  if (phoneState.get().notificationPermission !== 'granted') return;
  if (shown.channel !== null && !channels.has(shown.channel)) return;
  storage.set(latestKey, JSON.stringify({ at: Date.now(), shown }));
  show(shown);
}

/** Shows a recent notification again after a reload, since Android would still show it. */
function showLatestAgain(): void {
  const { at, shown } = JSON.parse(storage.get(latestKey) ?? '{}');
  if (shown && Date.now() - at < bannerMs) show(shown);
}

export async function notify(notification: LocalNotification): Promise<void> {
  const { title, body, channelId, afterSeconds = 0 } = notification;
  setTimeout(() => {
    if (!phoneState.get().away && !shownWhileOpen) return;
    arrive({ title, body, channel: channelId, data: {} });
  }, afterSeconds * 1000);
}

const listeners = new Set<(tap: NotificationTap) => void>();
const tapWith = (data: unknown): NotificationTap => ({ id: `${Date.now() + Math.random()}`, data });

/** A press before the first listener was added is the one that opened the app. */
const { pressed } = globalThis.window?.phoneStart?.notifications ?? {};
let launchTap = pressed ? tapWith(pressed) : null;

phoneEvents.tapNotification = (data) => {
  storage.delete(latestKey);
  const tap = tapWith(data);
  phoneState.set({ away: false });
  if (listeners.size === 0) launchTap = tap;
  for (const listener of [...listeners]) listener(tap);
};
/**
 * Shown even while the app is open: with two players in two windows, both see their notifications.
 */
phoneEvents.receivePush = (push) => arrive({ ...push, channel: null });

export async function getLaunchTap(): Promise<NotificationTap | null> {
  return launchTap;
}

export function subscribeTaps(listener: (tap: NotificationTap) => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

if (typeof document !== 'undefined') showLatestAgain();
