import { requestLimits } from '@/api/apiRequest';
import { queryClient } from '@/api/queryClient';
import { accessToken, answer, dropped, scriptedServer } from '@/api/testing/scriptedServer';
import { isPlayerStorageSealed } from '@/foundation/storageSeal';
import { secureStore } from '@/platform/secureStore/secureStore';
import { isDeletionOpen } from '@/session/deletionFile';
import { useSession } from '@/session/sessionStore';
import { completeGoogleSignIn } from '@/signIn/googleSignInActions';
import { startGuestSession } from '@/signIn/guestSessionActions';
import { startDeletion, useDeletion } from './deleteAccountActions';

jest.mock('@/foundation/walkLog');
jest.mock('@/platform/files/files');
jest.mock('@/platform/notifications/notifications', () => ({}));
jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/googleSignIn/googleSignIn', () => ({
  googleSignIn: { signOut: async () => {} },
}));
jest.mock('@/share/captureActions', () => ({ dropSharedPictures: () => {} }));

const server = scriptedServer();
const ada = accessToken('ada');
const boris = accessToken('boris');
const signIn = (token: string) => useSession.getState().setSession(token, 'account');
const signOut = () => useSession.getState().setAccessToken(null);
const pause = (ms: number) => new Promise((resume) => setTimeout(resume, ms));

beforeEach(() => {
  jest.replaceProperty(requestLimits, 'retryPauseMs', 1);
  signIn(ada);
});
afterEach(signOut);

/** The deletion of another player has no effect on Boris. */
function expectBorisUntouched(): void {
  expect(useSession.getState()).toMatchObject({ accessToken: boris, linking: false });
  expect(useDeletion.getState()).toEqual({ phase: 'idle', failed: false });
  expect(isDeletionOpen()).toBe(false);
  expect(isPlayerStorageSealed()).toBe(false);
  const senders = server.heard.map(({ headers }) => headers.authorization);
  expect(senders).not.toContain(`Bearer ${boris}`);
}

test.each([
  ['is lost', dropped],
  ['is an error', answer(502, {})],
  ['confirms it', answer(204, '')],
])('a deletion whose late response %s does not affect the next player', async (_, response) => {
  const deletion = startDeletion();
  const reply = await server.next('DELETE /v1/me');
  signOut();
  await pause(0);
  signIn(boris);
  expectBorisUntouched();
  reply(response);
  await deletion;
  await pause(50);
  expectBorisUntouched();
});

test('signing out during the farewell ends it', async () => {
  server.on('DELETE /v1/me', dropped, answer(401, { error: 'USER_NOT_FOUND' }));
  // Stop the clock during the farewell, which would otherwise end by itself.
  const unsubscribe = useDeletion.subscribe(({ phase }) => {
    if (phase === 'done') jest.useFakeTimers();
  });
  void startDeletion();
  while (useDeletion.getState().phase !== 'done') await pause(1);
  unsubscribe();
  signOut();
  await jest.advanceTimersByTimeAsync(100);
  jest.useRealTimers();
  signIn(boris);
  expectBorisUntouched();
});

test('nobody can sign in before the deleted player is erased from the phone', async () => {
  let finish = () => {};
  const isErased = new Promise<void>((resume) => {
    finish = resume;
  });
  const erasing = jest.spyOn(secureStore, 'deleteAsync').mockReturnValue(isErased);
  server.on('DELETE /v1/me', answer(204, ''));
  server.on('POST /v1/auth/google', answer(200, { accessToken: boris }));
  server.on('POST /v1/auth/guest', answer(200, { accessToken: accessToken('guest') }));
  const deletion = startDeletion();
  while (erasing.mock.calls.length === 0) await pause(1);
  signOut();
  await expect(completeGoogleSignIn(accessToken('boris'), queryClient)).rejects.toThrow();
  await startGuestSession();
  expect(useSession.getState()).toMatchObject({ accessToken: null, linking: true });
  finish();
  await deletion;
  erasing.mockRestore();
  signIn(boris);
  expectBorisUntouched();
});
