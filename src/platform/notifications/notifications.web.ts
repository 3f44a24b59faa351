import { askPermission } from '../phone/askPermission.web';
import { phoneEvents, phoneState, record } from '../phone/phoneState.web';
import { phoneStorage } from '../phone/phoneStorage.web';
import { showBanner } from '../phone/systemBanner.web';
import type {
  LocalNotification,
  NotificationChannel,
  NotificationPermission,
  NotificationTap,
} from './notificationsTypes';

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

function arrive(
  title: string,
  body: string,
  channel: string | null,
  data: Record<string, unknown>,
) {
  const { away, notificationPermission } = phoneState.get();
  // As on a phone: without the permission, or on a channel that nobody made, nothing shows.
  if (notificationPermission !== 'granted') return;
  if (channel !== null && !channels.has(channel)) return;
  if (!away && !shownWhileOpen) return;
  record('notifications', { title, body, channel, data });
  showBanner({ title, body, onPress: () => phoneEvents.tapNotification(data) });
}

export async function notify(notification: LocalNotification): Promise<void> {
  const { title, body, channelId, afterSeconds = 0 } = notification;
  setTimeout(() => arrive(title, body, channelId, {}), afterSeconds * 1000);
}

const listeners = new Set<(tap: NotificationTap) => void>();
let taps = 0;
/** A press that came before anyone listened is the one that opened the app. */
let launchTap: NotificationTap | null = null;

phoneEvents.tapNotification = (data) => {
  taps += 1;
  const tap = { id: `tap-${taps}`, data };
  phoneState.set({ away: false });
  if (listeners.size === 0) launchTap = tap;
  for (const listener of [...listeners]) listener(tap);
};
phoneEvents.receivePush = ({ title, body, data }) => arrive(title, body, null, data);

export async function getLaunchTap(): Promise<NotificationTap | null> {
  return launchTap;
}

export function subscribeTaps(listener: (tap: NotificationTap) => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

const storage = phoneStorage('phone');

let stream: EventSource | null = null;

/** The local server is the push service of this phone. */
function listen(token: string): string {
  if (stream) return token;
  stream = new EventSource(`/dev/push?token=${encodeURIComponent(token)}`);
  stream.onmessage = ({ data }) => phoneEvents.receivePush(JSON.parse(data));
  return token;
}

export async function getPushToken(_projectId: string): Promise<string> {
  const kept = storage.get('pushToken');
  if (kept) return listen(kept);
  const token = `BrowserPhone[${crypto.getRandomValues(new Uint32Array(4)).join('-')}]`;
  storage.set('pushToken', token);
  return listen(token);
}
