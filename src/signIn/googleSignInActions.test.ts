import { ApiError, NetworkError } from '@/api/apiErrors';
import { queryClient } from '@/api/queryClient';
import { accessToken } from '@/api/testing/scriptedServer';
import { useSoftAskStore } from '@/asks/softAskStore';
import { onNextPlayer } from '@/foundation/playerStorage';
import { PUSH_REGISTRATION_KEY } from '@/foundation/storageKeys';
import { SecureStoreError } from '@/foundation/storedText';
import { usePushSyncSignal } from '@/notifications/pushSyncStore';
import { googleSignIn } from '@/platform/googleSignIn/googleSignIn';
import { phoneState } from '@/platform/phone/phoneState.web';
import { secureStore } from '@/platform/secureStore/secureStore';
import { guestKeysStore } from '@/session/guestKeys';
import { registerLoginRetryHandler, useLoginWall } from '@/session/loginWall';
import { readPushRegistration, writePushRegistration } from '@/session/pushRegistration';
import { useSession } from '@/session/sessionStore';
import {
  readStoredAccessToken,
  readStoredAccountKind,
  writeStoredAccessToken,
  writeStoredAccountKind,
} from '@/session/storedSession';
import { completeGoogleSignIn } from './googleSignInActions';
import { clearPendingGoogleLink, pendingGoogleLink } from './pendingGoogleLinkFile';
import { useSignInOutcome } from './signInOutcomeStore';
import { signOut } from './signOutActions';

jest.mock('@/foundation/walkLog');
jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/files/files');
jest.mock('@/platform/notifications/notifications', () => ({}));
jest.mock('@/platform/googleSignIn/googleSignIn', () => ({
  googleSignIn: { isSetUp: () => true, configure: jest.fn(), signOut: jest.fn() },
}));

/**
 * Fake game server: the requests it received, and its responses by path. The last response of a
 * list is repeated.
 */
const mockServer = {
  asked: [] as string[],
  answers: {} as Record<string, object | Error | (object | Error)[]>,
};
jest.mock('@/api/apiRequest', () => ({
  apiRequest: async (path: string, { playerToken = '' } = {}) => {
    mockServer.asked.push(path + (playerToken && ` as ${playerToken}`));
    const answers = [mockServer.answers[path] ?? {}].flat();
    if (answers.length > 1) mockServer.answers[path] = answers.slice(1);
    const [answer] = answers;
    if (answer instanceof Error) throw answer;
    return answer;
  },
}));

const claims = btoa(JSON.stringify({ sub: 'google-mary', email: 'mary@example.com' }));
const idToken = `head.${claims}.signature`;
const signIn = () => completeGoogleSignIn(idToken, queryClient);
const refusal = (status: number, code: string) => new ApiError(code, status, code, null);
const keys = JSON.stringify({ deviceId: 'yk-0123456789', deviceSecret: 's'.repeat(64) });
const asked = () => mockServer.asked.splice(0).filter((path) => path.startsWith('/v1/auth'));

afterAll(() => queryClient.clear());

beforeEach(async () => {
  useSession.getState().setAccessToken(null);
  useSession.getState().setAccountKind(null);
  useSignInOutcome.getState().clearOutcome();
  useLoginWall.getState().dismiss();
  await writeStoredAccountKind('account');
  mockServer.asked = [];
  mockServer.answers = {
    '/v1/auth/google': { accessToken: 'plain' },
    '/v1/auth/google/link': { accessToken: 'linked' },
  };
});

test('links a guest, who stays the same player and keeps the cached data', async () => {
  await guestKeysStore.write(keys);
  useSession.getState().setSession('guest', 'guest');
  const { identity } = useSession.getState();
  queryClient.setQueryData(['me', 'en'], { cards: 3 });

  await expect(signIn()).resolves.toMatchObject({ kind: 'signedIn', fromGuest: true });
  expect(asked()).toEqual(['/v1/auth/google/link']);
  expect(useSession.getState()).toMatchObject({
    accessToken: 'linked',
    accountKind: 'account',
    linking: false,
    identity,
  });
  expect(queryClient.getQueryData(['me', 'en'])).toEqual({ cards: 3 });
  expect(await guestKeysStore.read()).toBeNull();
  expect(await readStoredAccessToken()).toBe('linked');
});

test("sends a guest's push registration again, for the account", async () => {
  const registration = { token: 't', platform: 'android', locale: 'en', timezone: 'UTC' } as const;
  writePushRegistration({ ...registration, sentAt: Date.now() });
  useSession.getState().setSession('guest', 'guest', 'last');
  const { revision } = usePushSyncSignal.getState();
  await signIn();
  expect(readPushRegistration()).toEqual({ ...registration, sentAt: 0 });
  expect(usePushSyncSignal.getState().revision).toBe(revision + 1);
});

describe("never loses a guest's album:", () => {
  const guest = accessToken('guest', 3600, 'mary');
  const anew = accessToken('anew', 3600, 'mary');
  const linked = accessToken('linked', 3600, 'mary');
  const other = accessToken('other');
  const link = '/v1/auth/google/link';
  const linkAnew = `${link} as ${anew}`;
  const [open, plain, me] = ['/v1/auth/guest', '/v1/auth/google', '/v1/me'];
  const isVoid = refusal(401, 'INVALID_ACCESS_TOKEN');
  const taken = refusal(409, 'ALREADY_LINKED');
  const lost = new NetworkError('lost', '');
  const known = { accessToken: anew, created: false };

  beforeEach(async () => {
    jest.useFakeTimers();
    await guestKeysStore.write(keys);
    useSession.getState().setSession(guest, 'guest');
    mockServer.answers[me] = { user: { email: null } };
  });
  afterEach(() => {
    void clearPendingGoogleLink();
    jest.useRealTimers();
  });

  test.each<[string, typeof mockServer.answers, string[], string | null, boolean]>([
    [
      'renews an invalid token first',
      { [link]: [isVoid, { accessToken: linked }], [open]: known },
      [link, open, linkAnew],
      linked,
      true,
    ],
    [
      'changes nothing after an error response, so that the player can retry',
      { [link]: isVoid, [open]: refusal(403, 'NOT_NOW') },
      [link, open],
      null,
      false,
    ],
    [
      'retries if the server accepts no guests',
      { [link]: [isVoid, { accessToken: linked }], [open]: [refusal(404, ''), known] },
      [link, open, open, linkAnew],
      linked,
      true,
    ],
    [
      'keeps the keys if the server never accepts guests',
      { [link]: isVoid, [open]: refusal(404, ''), [plain]: { accessToken: other } },
      [link, open, open, open, open, plain],
      other,
      false,
    ],
    [
      'signs in without the guest if the server rejects the keys',
      {
        [link]: isVoid,
        [open]: refusal(401, 'GUEST_SECRET_MISMATCH'),
        [plain]: { accessToken: other },
      },
      [link, open, plain],
      other,
      true,
    ],
    [
      'signs in without the guest if the server no longer has them',
      { [link]: isVoid, [open]: { ...known, created: true }, [plain]: { accessToken: other } },
      [link, open, plain],
      other,
      true,
    ],
    [
      'continues as the account if the response to a link was lost',
      { [link]: [lost, taken], [plain]: { accessToken: linked } },
      [link, link, plain],
      linked,
      true,
    ],
    [
      'keeps the guest if the account is another one',
      { [link]: [lost, taken], [plain]: { accessToken: other } },
      [link, link, plain],
      guest,
      false,
    ],
    [
      'continues as the account if the HTTP client has sent the link twice',
      {
        [link]: taken,
        [me]: { user: { email: 'mary@example.com' } },
        [plain]: { accessToken: linked },
      },
      [link, plain],
      linked,
      true,
    ],
    ['keeps a guest who belongs to another account', { [link]: taken }, [link], guest, false],
  ])('%s', async (_, answers, calls, token, keysSpent) => {
    Object.assign(mockServer.answers, answers);
    const done = signIn().catch(() => null);
    await jest.advanceTimersByTimeAsync(5000);
    const result = await done;
    expect(asked()).toEqual(calls);
    expect(useSession.getState().accessToken).toBe(token ?? guest);
    expect(result === null).toBe(token === null);
    expect((await guestKeysStore.read()) === null).toBe(keysSpent);
  });

  test.each([
    ['with a temporary error', refusal(404, 'NOT_NOW'), {}, 'google-mary'],
    ['with "taken", if the account cannot be loaded', taken, lost, 'google-mary'],
    ['with "taken", by another account', taken, { user: { email: 'wang@example.com' } }, null],
  ])(
    'remembers whether a link may have been made after a response %s',
    async (_, answer, player, account) => {
      mockServer.answers[link] = answer;
      mockServer.answers[me] = player;
      await signIn().catch(() => null);
      expect(pendingGoogleLink()).toBe(account);
    },
  );

  test('remembers a link without a response, and the pending scan, for the next press', async () => {
    const scan = jest.fn();
    const unregister = registerLoginRetryHandler('scanPoint', scan);
    useLoginWall.getState().open({ action: 'scanPoint', params: {} });
    mockServer.answers[link] = [lost, lost, taken];
    mockServer.answers[plain] = { accessToken: linked };
    await expect(signIn()).rejects.toThrow('lost');
    await signIn();
    expect(useSession.getState()).toMatchObject({ accessToken: linked, accountKind: 'account' });
    expect(scan).toHaveBeenCalledTimes(1);
    unregister();
  });
});

test('keeps the guest, the keys and the stored session if linking fails', async () => {
  await guestKeysStore.write(keys);
  await writeStoredAccessToken('guest');
  await writeStoredAccountKind('guest');
  useSession.getState().setSession('guest', 'guest');
  mockServer.answers['/v1/auth/google/link'] = refusal(500, 'OOPS');
  await expect(signIn()).rejects.toThrow('OOPS');
  expect(useSession.getState()).toMatchObject({ accessToken: 'guest', linking: false });
  expect(await guestKeysStore.read()).toBe(keys);
  expect([await readStoredAccessToken(), await readStoredAccountKind()]).toEqual([
    'guest',
    'guest',
  ]);
});

test.each(['shut', 'full'] as const)(
  'reports that the secure store is %s before the server changes anything',
  async (secureStoreState) => {
    await guestKeysStore.write(keys);
    useSession.getState().setSession(accessToken('guest'), 'guest');
    phoneState.set({ secureStore: secureStoreState });
    await expect(signIn()).rejects.toBeInstanceOf(SecureStoreError);
    phoneState.set({ secureStore: 'works' });
    expect(asked()).toEqual([]);
    expect(useSession.getState()).toMatchObject({ accountKind: 'guest', linking: false });
  },
);

describe('a guest of this device who could not be signed in at the start', () => {
  const forget = jest.fn();
  onNextPlayer(forget);

  beforeEach(async () => {
    forget.mockClear();
    await writeStoredAccountKind('guest');
    await guestKeysStore.write(keys);
  });

  test('is linked anyway', async () => {
    mockServer.answers['/v1/auth/guest'] = { accessToken: 'away', created: false };
    await signIn();
    expect(asked()).toEqual(['/v1/auth/guest', '/v1/auth/google/link as away']);
    expect(useSession.getState().accessToken).toBe('linked');
    expect(forget).not.toHaveBeenCalled();
  });

  test('is not linked if the server has only just created the guest', async () => {
    mockServer.answers['/v1/auth/guest'] = { accessToken: 'new', created: true };
    await signIn();
    expect(asked()).toEqual(['/v1/auth/guest', '/v1/auth/google']);
    expect(forget).toHaveBeenCalledTimes(1);
  });

  test('is not replaced while the server is busy', async () => {
    mockServer.answers['/v1/auth/guest'] = refusal(429, 'SLOW_DOWN');
    await expect(signIn()).rejects.toThrow('SLOW_DOWN');
    expect(await guestKeysStore.read()).toBe(keys);
  });
});

test.each([
  ['at once', null, 'closed'],
  ['after the player has seen what was merged', { creatures: 9, level: 4 }, 'merged'],
])('runs the action that the login wall has blocked once: %s', async (_when, merged, phase) => {
  const run = jest.fn();
  const unregister = registerLoginRetryHandler('scanPoint', run);
  useSession.getState().setSession('guest', 'guest');
  useLoginWall.getState().open({ action: 'scanPoint', params: { here: true } });
  mockServer.answers['/v1/auth/google/link'] = { accessToken: 'linked', merged };

  await signIn();
  expect(useLoginWall.getState().phase).toBe(phase);
  if (merged) useLoginWall.getState().runRetry();
  expect(run).toHaveBeenCalledTimes(1);
  expect(useSignInOutcome.getState().outcome).toMatchObject({ merged, viaNeed: true });
  unregister();
});

test("clears all of the player's data at sign-out, even if the server does not respond", async () => {
  jest.useFakeTimers();
  await signIn();
  queryClient.setQueryData(['me', 'en'], { cards: 3 });
  useSoftAskStore.setState({ queued: { kind: 'notifications', trigger: null } });
  const registration = {
    token: 't',
    platform: 'android',
    locale: 'en',
    timezone: 'UTC',
    sentAt: 1,
  };
  secureStore.set(PUSH_REGISTRATION_KEY, JSON.stringify(registration));
  mockServer.answers['/v1/me/push-token'] = new Promise(() => {});

  const done = signOut();
  await jest.advanceTimersByTimeAsync(2000);
  await done;
  expect(useSession.getState().accessToken).toBeNull();
  expect(await readStoredAccessToken()).toBeNull();
  expect(readPushRegistration()).toBeNull();
  expect(queryClient.getQueryData(['me', 'en'])).toBeUndefined();
  expect(useSoftAskStore.getState().queued).toBeNull();
  // Otherwise Google would sign the next player in with this account, without asking.
  expect(googleSignIn.signOut).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
