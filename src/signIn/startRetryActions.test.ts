import { accountApi } from '@/api/accountApi';
import { ApiError, NetworkError } from '@/api/apiErrors';
import { accessToken } from '@/api/testing/scriptedServer';
import { createJsonFileStore } from '@/foundation/jsonFileStore';
import {
  DEVICE_SOUND_KEY,
  GUEST_DEVICE_KEY,
  type PhoneFile,
  type PhoneText,
  SECURE_ACCESS_TOKEN_KEY,
  SESSION_KIND_KEY,
  STORED_SCAN_KEY,
} from '@/foundation/storageKeys';
import { storedSwitch } from '@/foundation/storedSwitch';
import { appState } from '@/platform/appState/appState';
import { phoneState } from '@/platform/phone/phoneState.web';
import { phoneStorage } from '@/platform/phone/phoneStorage.web';
import type { SecureStoreState } from '@/platform/phone/phoneTypes';
import { secureStore } from '@/platform/secureStore/secureStore';
import { useSession } from '@/session/sessionStore';
import { retryStart, startSession } from './sessionStartActions';
import { keepTryingToStart } from './startRetryActions';

jest.mock('@/foundation/walkLog');
jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/files/files');
jest.mock('@/platform/network/network', () => ({ network: { subscribe: () => () => {} } }));
jest.mock('@/platform/appState/appState', () => ({
  appState: { subscribe: jest.fn(() => () => {}) },
}));
jest.mock('@/api/accountApi', () => ({ accountApi: { signInGuest: jest.fn() } }));

const signIn = jest.mocked(accountApi.signInGuest);
const session = () => useSession.getState();

const sessionKeys = [SECURE_ACCESS_TOKEN_KEY, SESSION_KIND_KEY, GUEST_DEVICE_KEY];
const storeIs = (state: SecureStoreState) => phoneState.set({ secureStore: state });

beforeEach(async () => {
  storeIs('works');
  for (const key of sessionKeys) await secureStore.deleteAsync(key);
  jest.useFakeTimers();
  signIn.mockReset();
  useSession.setState(useSession.getInitialState());
});
afterEach(() => jest.useRealTimers());

function comeBack(): void {
  const [[hear]] = jest.mocked(appState.subscribe).mock.calls.slice(-1) as [[(s: string) => void]];
  hear('active');
}

test.each([
  ['without network', new NetworkError('gone', ''), 'failed'],
  ['while the server accepts no guests', new ApiError('no', 404, null, null), 'idle'],
])('signs in a guest automatically who was locked out %s', async (_, failure, guestStart) => {
  signIn.mockRejectedValue(failure);
  await startSession();
  expect(session().guestStart).toBe(guestStart);

  const tries: number[] = [];
  const begun = Date.now();
  signIn.mockImplementation(async () => {
    tries.push((Date.now() - begun) / 1000);
    throw failure;
  });
  const stop = keepTryingToStart();
  await jest.advanceTimersByTimeAsync(180_000);
  expect(tries).toEqual([2, 6, 14, 29, 59, 119, 179]);

  const [[hear]] = jest.mocked(appState.subscribe).mock.calls.slice(-1) as [[(s: string) => void]];
  hear('background');
  await jest.advanceTimersByTimeAsync(600_000);
  expect(tries).toHaveLength(7);
  signIn.mockResolvedValue({ accessToken: accessToken('guest'), created: true });
  comeBack();
  await jest.advanceTimersByTimeAsync(0);
  expect(session().accountKind).toBe('guest');
  expect(jest.getTimerCount()).toBe(0);
  stop();
});

test('soon signs in a guest again who was locked out before', async () => {
  signIn.mockRejectedValue(new NetworkError('gone', ''));
  await startSession();
  const stop = keepTryingToStart();
  await jest.advanceTimersByTimeAsync(180_000);
  signIn.mockResolvedValue({ accessToken: accessToken('guest'), created: true });
  await jest.advanceTimersByTimeAsync(60_000);
  expect(session().accessToken).not.toBeNull();

  // The server has rejected the token, and then the sign-in.
  session().setAccessToken(null);
  await jest.advanceTimersByTimeAsync(2000);
  expect(session().accessToken).not.toBeNull();
  stop();
});

test('replaces keys that the server rejects only if the player retries', async () => {
  signIn.mockResolvedValue({ accessToken: accessToken('guest'), created: true });
  await startSession();
  const stop = keepTryingToStart();
  signIn.mockRejectedValue(new ApiError('', 401, 'GUEST_SECRET_MISMATCH', null));
  session().setAccessToken(null);
  await jest.advanceTimersByTimeAsync(60_000);
  const devices = () => new Set(signIn.mock.calls.map(([{ deviceId }]) => deviceId));
  expect(devices().size).toBe(1);
  await retryStart();
  expect(devices().size).toBe(2);
  stop();
});

describe('while the secure store cannot be read', () => {
  const scan = createJsonFileStore(STORED_SCAN_KEY as string as PhoneFile);
  const keys = JSON.stringify({ deviceId: 'yk-0123456789', deviceSecret: 's'.repeat(64) });
  const texts = () => sessionKeys.map((key) => phoneStorage('secure').get(key));
  const keep = (key: PhoneText, text: string) => secureStore.set(key, text);

  /** Simulates an earlier session of the app, whose player has left a pending scan. */
  async function playAs(kind: 'guest' | 'account', expiresInSec: number): Promise<void> {
    session().setSession(accessToken('anna', expiresInSec), kind);
    scan.write([{ waits: true }]);
    keep(SECURE_ACCESS_TOKEN_KEY, accessToken('anna', expiresInSec));
    keep(SESSION_KIND_KEY, kind);
    keep(GUEST_DEVICE_KEY, kind === 'guest' ? keys : '');
    await jest.advanceTimersByTimeAsync(0);
    useSession.setState(useSession.getInitialState());
    signIn.mockResolvedValue({ accessToken: accessToken('renewed', 3600, 'anna'), created: false });
  }

  test.each([
    ['an account', 'account', 3600],
    ['a guest', 'guest', 3600],
    ['a guest whose token has expired', 'guest', 30],
  ] as const)('%s waits, and continues as the same player', async (_, kind, expiresInSec) => {
    for (const outageMs of [40, 4000]) {
      await playAs(kind, expiresInSec);
      const before = texts();
      storeIs('shut');
      void startSession();
      const stop = keepTryingToStart();
      await jest.advanceTimersByTimeAsync(outageMs);
      const isSeen = outageMs > 1400;
      expect(session()).toMatchObject({
        accessToken: null,
        sessionHydrated: isSeen,
        startFailure: isSeen ? 'reading' : null,
      });
      expect(signIn).not.toHaveBeenCalled();
      expect(texts()).toEqual(before);
      storeIs('works');
      await jest.advanceTimersByTimeAsync(2500);
      expect(session()).toMatchObject({ accountKind: kind, startFailure: null });
      expect(session().accessToken).toMatch(/^head\./);
      expect(signIn).toHaveBeenCalledTimes(expiresInSec < 60 ? 1 : 0);
      expect(scan.read()).toEqual([{ waits: true }]);
      stop();
      signIn.mockClear();
    }
  });

  test('starts no new guest, and retries when the player returns to the app or presses the button', async () => {
    await playAs('account', 3600);
    const before = texts();
    storeIs('shut');
    void startSession();
    const stop = keepTryingToStart();
    await jest.advanceTimersByTimeAsync(3_600_000);
    expect(session()).toMatchObject({ accessToken: null, startFailure: 'reading' });
    expect(signIn).not.toHaveBeenCalled();
    expect(texts()).toEqual(before);
    storeIs('works');
    comeBack();
    await jest.advanceTimersByTimeAsync(0);
    expect(session().accountKind).toBe('account');
    expect(scan.read()).toEqual([{ waits: true }]);
    stop();
  });

  test("does not replace a guest if only the guest's keys cannot be read", async () => {
    await playAs('guest', 30);
    const read = jest.spyOn(secureStore, 'getAsync').mockImplementation(async (key) => {
      if (key === GUEST_DEVICE_KEY) throw new Error('locked');
      return secureStore.get(key);
    });
    void startSession();
    const stop = keepTryingToStart();
    await jest.advanceTimersByTimeAsync(20_000);
    expect(session()).toMatchObject({ accessToken: null, startFailure: 'reading' });
    read.mockRestore();
    await jest.advanceTimersByTimeAsync(20_000);
    expect(signIn.mock.calls).toEqual([[JSON.parse(keys)]]);
    expect(session().accountKind).toBe('guest');
    stop();
  });

  test("restores the player's settings afterwards", async () => {
    keep(DEVICE_SOUND_KEY, 'off');
    storeIs('shut');
    const late = jest.fn();
    expect(storedSwitch(DEVICE_SOUND_KEY, true, late).enabled).toBe(true);
    storeIs('works');
    await jest.advanceTimersByTimeAsync(250);
    expect(late).toHaveBeenCalledWith({ enabled: false });
  });
});

test('reports that the device cannot store anything, and signs a guest in as soon as it can', async () => {
  signIn.mockResolvedValue({ accessToken: accessToken('new'), created: true });
  storeIs('full');
  void startSession();
  const stop = keepTryingToStart();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(session()).toMatchObject({ accessToken: null, startFailure: 'storing' });
  expect(signIn).not.toHaveBeenCalled();
  storeIs('works');
  await jest.advanceTimersByTimeAsync(60_000);
  expect(session()).toMatchObject({ accountKind: 'guest', startFailure: null });
  stop();
});

test('keeps a player who has signed in while the stored session was read', async () => {
  signIn.mockResolvedValue({ accessToken: accessToken('guest'), created: true });
  void startSession();
  const anna = accessToken('anna');
  session().setSession(anna, 'guest');
  await jest.advanceTimersByTimeAsync(0);
  expect(session().accessToken).toBe(anna);
});
