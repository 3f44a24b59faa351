import { accountApi } from '@/api/accountApi';
import type { PushRegistration } from '@/contract/profile';
import { logWalk } from '@/foundation/walkLog';
import { useLocaleStore } from '@/i18n/localeStore';
import { appState } from '@/platform/appState/appState';
import { config } from '@/platform/config';
import { device } from '@/platform/device/device';
import { getPermission, getPushToken } from '@/platform/notifications/notifications';
import {
  clearPushRegistration,
  readPushRegistration,
  writePushRegistration,
} from '@/session/pushRegistration';
import { useSession } from '@/session/sessionStore';
import { ensureChannel } from './channelActions';
import { useLowTideReminder } from './lowTideReminderStore';
import { useNotificationsStore } from './notificationsStore';
import { decidePushAction } from './pushAction';
import { usePushSyncSignal } from './pushSyncStore';

/** A return to the app runs it no more often. */
const PUSH_SYNC_MIN_INTERVAL_MS = 3_600_000;
const loggedLetters = 160;

const logFailure = (what: string, error: unknown) =>
  logWalk('push', `${what} failed ${String(error).slice(0, loggedLetters)}`);

function readTimezone(): string {
  try {
    return device.timeZone() || 'UTC';
  } catch {
    return 'UTC';
  }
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

async function readRegistration({ locale, lowTide }: Inputs): Promise<PushRegistration | null> {
  const permission = await getPermission().catch(() => null);
  if (!permission?.granted) return null;
  if (!config.pushProjectId) {
    logWalk('push', 'нет projectId в конфиге — токен не запрашиваем');
    return null;
  }
  try {
    const token = await getPushToken(config.pushProjectId);
    return token ? { token, platform: 'android', locale, timezone: readTimezone(), lowTide } : null;
  } catch (error) {
    logFailure('token', error);
    return null;
  }
}

async function register(payload: PushRegistration): Promise<void> {
  // Noted first: whoever signs out before the answer comes has it revoked as well.
  writePushRegistration({ ...payload, sentAt: 0 });
  await accountApi.registerPushToken(payload);
  writePushRegistration({ ...payload, sentAt: Date.now() });
  const { timezone, locale, lowTide } = payload;
  logWalk('push', `registered tz=${timezone} locale=${locale} lowTide=${lowTide}`);
}

async function syncOnce(inputs: Inputs): Promise<void> {
  const { authorized, enabled } = inputs;
  const current = authorized && enabled ? await readRegistration(inputs) : null;
  if (current) {
    await ensureChannel('world');
    await ensureChannel('call');
  }
  const sent = readPushRegistration();
  const action = decidePushAction({ authorized, enabled, current, sent, now: Date.now() });
  if (useSession.getState().identity !== inputs.identity) return;
  if (action.kind === 'register') await register(action.payload);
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
    endedAt = Date.now();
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
      if (state === 'active' && Date.now() - endedAt >= PUSH_SYNC_MIN_INTERVAL_MS) void run();
    }),
  ];
  return () => {
    for (const end of ends) end();
  };
}
