import { holdRequests } from '@/api/testing/holdRequests';
import { accessToken } from '@/api/testing/scriptedServer';
import { appState } from '@/platform/appState/appState';
import { config } from '@/platform/config';
import { dropPushToken, getPermission } from '@/platform/notifications/notifications';
import { useSession } from '@/session/sessionStore';
import { signOut } from '@/signIn/signOutActions';
import { useNotificationsStore } from './notificationsStore';
import { readNotifPermission } from './notifPermissionActions';
import { keepPushTokenInStep } from './pushTokenSyncActions';

jest.mock('@/foundation/walkLog');
jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/googleSignIn/googleSignIn', () => ({
  googleSignIn: { signOut: async () => {} },
}));
jest.mock('@/platform/appState/appState', () => ({
  appState: { subscribe: jest.fn(() => () => {}), isActive: () => true },
}));
jest.mock('@/platform/notifications/notifications', () => ({
  getPermission: jest.fn(),
  getPushToken: async () => 'this phone',
  dropPushToken: jest.fn(async () => {}),
  setChannel: async () => {},
}));

const { held, sent } = holdRequests();
const path = '/v1/me/push-token';
const calls = () => held.map(({ call }) => call.split(' ')[0]);
const settle = async () => {
  for (let i = 0; i < 5; i++) await new Promise((resume) => setImmediate(resume));
};
const begin = async (player: string) => {
  useSession.getState().setSession(accessToken(player), 'account');
  await settle();
};

config.pushProjectId = 'project';
useSession.getState().setSessionHydrated(true);

/** What the app does when the player returns to it. */
async function readPermission(granted: boolean): Promise<void> {
  jest.mocked(getPermission).mockResolvedValue({ granted, canAskAgain: true });
  await readNotifPermission();
  await settle();
}

let end: () => void;
beforeEach(async () => {
  await readPermission(true);
  held.length = 0;
  end = keepPushTokenInStep();
});
afterEach(() => {
  jest.restoreAllMocks();
  end();
  useSession.getState().setAccessToken(null);
});

test('sends a setting that the player changes during a registration', async () => {
  await begin('boris');
  const registration = await sent(`POST ${path}`);
  useNotificationsStore.getState().setEnabled(false);
  await registration.answer({});
  await settle();
  const removal = await sent(`DELETE ${path}`);
  expect(removal.body).toEqual({ token: 'this phone' });
  await removal.answer({});
  useNotificationsStore.getState().setEnabled(true);
  await settle();
  expect(calls()).toEqual(['POST', 'DELETE', 'POST']);
});

test('registers again after a week, and immediately for another player', async () => {
  const { now } = Date;
  const [[hear]] = jest.mocked(appState.subscribe).mock.calls.slice(-1) as [[(s: string) => void]];
  const comeBackAfter = async (hours: number) => {
    const at = now() + hours * 3_600_000;
    Date.now = () => at;
    hear('active');
    await settle();
  };
  await begin('boris');
  await (await sent(`POST ${path}`)).answer({});
  await settle();
  await comeBackAfter(6 * 24);
  expect(calls()).toEqual(['POST']);
  await comeBackAfter(8 * 24);
  expect(calls()).toEqual(['POST', 'POST']);
  await (await sent(`POST ${path}`)).answer({});
  await settle();
  Date.now = now;
  await begin('clara');
  expect(calls()).toEqual(['POST', 'POST', 'POST']);
});

test("registers when the player has allowed notifications in the phone's settings", async () => {
  await readPermission(false);
  await begin('boris');
  expect(calls()).toEqual([]);
  await readPermission(true);
  expect(calls()).toEqual(['POST']);
});

test('deletes the push token if the player signs out during a registration', async () => {
  await begin('boris');
  await sent(`POST ${path}`);
  jest.mocked(dropPushToken).mockClear();
  const leaving = signOut();
  await (await sent(`DELETE ${path}`)).answer({});
  await leaving;
  await settle();
  expect(dropPushToken).toHaveBeenCalledTimes(1);
});

test('deletes the push token if the server did not receive the sign-out', async () => {
  await begin('boris');
  await (await sent(`POST ${path}`)).answer({});
  await settle();
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Network request failed'));
  jest.mocked(dropPushToken).mockClear();
  await signOut();
  await settle();
  expect(dropPushToken).toHaveBeenCalledTimes(1);
});
