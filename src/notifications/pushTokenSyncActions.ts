import { shallow } from 'zustand/shallow';
import { accountApi } from '@/api/accountApi';
import { useNotifPermissionStore } from '@/api/notifPermissionStore';
import type { PushRegistration } from '@/contract/profile';
import { STALE_PUSH_TOKEN_KEY } from '@/foundation/storageKeys';
import { readStoredText, writeStoredText } from '@/foundation/storedText';
import { logWalk } from '@/foundation/walkLog';
import { useLocaleStore } from '@/i18n/localeStore';
import { appState } from '@/platform/appState/appState';
import { monotonicNow } from '@/platform/clock/clock';
import { config } from '@/platform/config';
import { device } from '@/platform/device/device';
import { dropPushToken, getPermission, getPushToken } from '@/platform/notifications/notifications';
import {
  clearPushRegistration,
  readPushRegistration,
  writePushRegistration,
} from '@/session/pushRegistration';
import { useSession } from '@/session/sessionStore';
import { ensureCallChannel, ensureWorldChannel } from './channelActions';
import { useLowTideReminder } from './lowTideReminderStore';
import { useNotificationsStore } from './notificationsStore';
import { decidePushAction, type PushToken } from './pushAction';
import { usePushSyncSignal } from './pushSyncStore';

/** Minimum time between two runs that start because the player returned to the app. */
const PUSH_SYNC_MIN_INTERVAL_MS = 3_600_000;
const loggedLetters = 160;

const logFailure = (what: string, error: unknown) =>
  logWalk('push', `${what} failed ${String(error).slice(0, loggedLetters)}`);

const timezoneSources = [
  () => device.timeZone(),
  () => Intl.DateTimeFormat().resolvedOptions().timeZone,
];

function readTimezone(): string {
  for (const read of timezoneSources) {
    try {
      const timezone = read();
      if (timezone) return timezone;
    } catch {
      // Try the next source.
    }
  }
  return 'UTC';
}

/** Everything that the registration depends on. */
function inputsNow() {
  const { sessionHydrated, accessToken, identity } = useSession.getState();
  const { os } = useNotifPermissionStore.getState();
  return {
    authorized: sessionHydrated && accessToken !== null,
    identity,
    enabled: useNotificationsStore.getState().enabled,
    // Becomes true when the player allows notifications in the phone's settings. Starts as true, so
    // that the first reading of a granted permission does not repeat the run.
    isAllowed: os === 'granted' || os === 'unknown',
    locale: useLocaleStore.getState().lang,
    lowTide: useLowTideReminder.getState().choice === 'on',
    revision: usePushSyncSignal.getState().revision,
  };
}
type Inputs = ReturnType<typeof inputsNow>;

/** Null if the player does not allow notifications, or if the device has no token. */
async function readPushToken(locale: PushToken['locale']): Promise<PushToken | null> {
  const permission = await getPermission().catch(() => null);
  if (!permission?.granted) return null;
  if (!config.pushProjectId) {
    logWalk('push', 'нет projectId в конфиге — токен не запрашиваем');
    return null;
  }
  try {
    const token = await getPushToken(config.pushProjectId);
    return token ? { token, platform: 'android', locale, timezone: readTimezone() } : null;
  } catch (error) {
    logFailure('token', error);
    return null;
  }
}

async function register(payload: PushRegistration, { identity }: Inputs): Promise<void> {
  // Stored before the request: if the player signs out before the response, the sign-out revokes
  // this token too.
  writePushRegistration({ ...payload, sentAt: 0 });
  try {
    await accountApi.registerPushToken(payload);
  } catch (error) {
    // The server may have received the registration after the sign-out, which then did not revoke
    // it.
    if (useSession.getState().identity !== identity) writeStoredText(STALE_PUSH_TOKEN_KEY, '1');
    throw error;
  }
  writePushRegistration({ ...payload, sentAt: Date.now() });
  const { timezone, locale, lowTide } = payload;
  logWalk('push', `registered tz=${timezone} locale=${locale} lowTide=${lowTide}`);
}

/** Invalidates a token for which the server may still send the previous player's notifications. */
async function dropStaleToken(): Promise<void> {
  if (!readStoredText(STALE_PUSH_TOKEN_KEY)) return;
  await dropPushToken();
  writeStoredText(STALE_PUSH_TOKEN_KEY, '');
}

async function syncOnce(inputs: Inputs): Promise<void> {
  await dropStaleToken();
  const { authorized, enabled, lowTide } = inputs;
  const current = authorized && enabled ? await readPushToken(inputs.locale) : null;
  if (current) {
    await ensureWorldChannel();
    await ensureCallChannel();
  }
  const sent = readPushRegistration();
  const now = Date.now();
  const action = decidePushAction({ authorized, enabled, current, sent, lowTide, now });
  if (useSession.getState().identity !== inputs.identity) return;
  if (action.kind === 'register') await register(action.payload, inputs);
  if (action.kind === 'unregister') {
    await accountApi.deletePushToken(action.token);
    await clearPushRegistration();
    logWalk('push', 'unregistered by player switch');
  }
}

/**
 * Registers this device for push notifications, and updates the registration when the player's
 * settings change. Returns the function that stops this.
 */
export function keepPushTokenInStep(): () => void {
  let isRunning = false;
  let endedAt = 0;
  let seen = inputsNow();

  const run = async () => {
    if (isRunning) return;
    isRunning = true;
    let inputs: Inputs;
    do {
      inputs = inputsNow();
      await syncOnce(inputs).catch((error: unknown) => logFailure('sync', error));
      // Settings that changed during the run need another one.
    } while (!shallow(inputs, inputsNow()));
    isRunning = false;
    endedAt = monotonicNow();
  };
  const follow = () => {
    const now = inputsNow();
    if (shallow(now, seen)) return;
    seen = now;
    void run();
  };

  void run();
  const ends = [
    useSession.subscribe(follow),
    useNotificationsStore.subscribe(follow),
    useNotifPermissionStore.subscribe(follow),
    useLocaleStore.subscribe(follow),
    useLowTideReminder.subscribe(follow),
    usePushSyncSignal.subscribe(follow),
    appState.subscribe((state) => {
      if (state === 'active' && monotonicNow() - endedAt >= PUSH_SYNC_MIN_INTERVAL_MS) void run();
    }),
  ];
  return () => {
    for (const end of ends) end();
  };
}
