import { accountApi } from '@/api/accountApi';
import type { PushRegistration } from '@/contract/profile';
import { STALE_PUSH_TOKEN_KEY } from '@/foundation/storageKeys';
import { readStoredText, writeStoredText } from '@/foundation/storedText';
import { logWalk } from '@/foundation/walkLog';
import { useLocaleStore } from '@/i18n/localeStore';
import { appState } from '@/platform/appState/appState';
import { steadyNow } from '@/platform/clock/clock';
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

/** A return to the app runs it no more often. */
const PUSH_SYNC_MIN_INTERVAL_MS = 3_600_000;
const loggedLetters = 160;

const logFailure = (what: string, error: unknown) =>
  logWalk('push', `${what} failed ${String(error).slice(0, loggedLetters)}`);

const timezoneSources = [
  () => device.timeZone(),
  () => Intl.DateTimeFormat().resolvedOptions().timeZone,
];

/** Never empty. */
function readTimezone(): string {
  for (const read of timezoneSources) {
    try {
      const timezone = read();
      if (timezone) return timezone;
    } catch {
      // The next one may know it.
    }
  }
  return 'UTC';
}

/** All that decides about the registration. */
function inputsNow() {
  const { sessionHydrated, accessToken, identity } = useSession.getState();
  return {
    authorized: sessionHydrated && accessToken !== null,
    identity,
    enabled: useNotificationsStore.getState().enabled,
    locale: useLocaleStore.getState().lang,
    lowTide: useLowTideReminder.getState().choice === 'on',
    revision: usePushSyncSignal.getState().revision,
  };
}
type Inputs = ReturnType<typeof inputsNow>;

const isSame = (one: Inputs, other: Inputs) =>
  (Object.keys(one) as (keyof Inputs)[]).every((name) => one[name] === other[name]);

/** Null while the player does not allow notifications, or the phone gives no token. */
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
  // Noted first: whoever signs out before the answer comes has it revoked as well.
  writePushRegistration({ ...payload, sentAt: 0 });
  try {
    await accountApi.registerPushToken(payload);
  } catch (error) {
    // It may have come to the server after the player's sign-out did.
    if (useSession.getState().identity !== identity) writeStoredText(STALE_PUSH_TOKEN_KEY, '1');
    throw error;
  }
  writePushRegistration({ ...payload, sentAt: Date.now() });
  const { timezone, locale, lowTide } = payload;
  logWalk('push', `registered tz=${timezone} locale=${locale} lowTide=${lowTide}`);
}

/** What the server would still send to the last player's phone finds none. */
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
 * Keeps the server's knowledge of this phone in step with what the player wants to hear of, while the app
 * is open. Returns the function that ends it.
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
      // What has changed meanwhile would otherwise never be told.
    } while (!isSame(inputs, inputsNow()));
    isRunning = false;
    endedAt = steadyNow();
  };
  const follow = () => {
    const now = inputsNow();
    if (isSame(now, seen)) return;
    seen = now;
    void run();
  };

  void run();
  const ends = [
    useSession.subscribe(follow),
    useNotificationsStore.subscribe(follow),
    useLocaleStore.subscribe(follow),
    useLowTideReminder.subscribe(follow),
    usePushSyncSignal.subscribe(follow),
    appState.subscribe((state) => {
      if (state === 'active' && steadyNow() - endedAt >= PUSH_SYNC_MIN_INTERVAL_MS) void run();
    }),
  ];
  return () => {
    for (const end of ends) end();
  };
}
