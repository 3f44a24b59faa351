import { accessToken } from '@/api/testing/scriptedServer';
import { createJsonFileStore } from '@/foundation/jsonFileStore';
import { openPlayerEntry } from '@/foundation/playerStorage';
import { CLEAN_STREAK_KEY, type PhoneFile, STORED_SCAN_KEY } from '@/foundation/storageKeys';
import { eraseDeletedPlayer } from '@/session/deletedPlayer';
import { isErasureOpen, noteDeletion } from '@/session/deletionFile';
import { useSession } from '@/session/sessionStore';
import { shareStorageWith } from '@/session/storageOwner';
import { writeStoredAccessToken, writeStoredAccountKind } from '@/session/storedSession';
import { startSession } from './sessionStartActions';

jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/files/files');

const mockIsFile = (key: string) => key.includes('.json');
/**
 * Simulated storage that stops writing when the app is killed. Files can be read while the secure
 * store cannot.
 */
const mockPhone = {
  texts: new Map<string, string>(),
  writesLeft: Number.POSITIVE_INFINITY,
  isShut: false,
};
jest.mock('@/platform/phone/phoneStorage.web', () => {
  const open = (key: string) => {
    if (mockPhone.isShut && !mockIsFile(key)) throw new Error('shut');
    return mockPhone.texts;
  };
  const spend = (key: string) => {
    if (mockPhone.writesLeft <= 0) throw new Error('no power');
    mockPhone.writesLeft -= 1;
    return open(key);
  };
  return {
    phoneStorage: () => ({
      get: (key: string) => open(key).get(key) ?? null,
      set: (key: string, text: string) => {
        spend(key).set(key, text);
      },
      delete: (key: string) => {
        spend(key).delete(key);
      },
    }),
  };
});

const streak = openPlayerEntry(CLEAN_STREAK_KEY, () => {});
const scan = createJsonFileStore(STORED_SCAN_KEY as string as PhoneFile);

async function beginAsAnna(): Promise<void> {
  mockPhone.texts.clear();
  useSession.getState().setSession(accessToken('anna'), 'account');
  await writeStoredAccessToken(accessToken('anna'));
  await writeStoredAccountKind('account');
}

/**
 * Erases a deleted player, kills the app after the given number of writes, and starts it again.
 * Returns true if it was killed.
 */
async function eraseAndRestart(writes: number): Promise<boolean> {
  await beginAsAnna();
  streak.write('7');
  scan.write([{ found: 'here' }]);
  noteDeletion('done');

  mockPhone.writesLeft = writes;
  const erasing = eraseDeletedPlayer().catch(() => {});
  await jest.advanceTimersByTimeAsync(20_000);
  await erasing;
  const isKilled = mockPhone.writesLeft === 0;
  mockPhone.writesLeft = Number.POSITIVE_INFINITY;

  useSession.setState(useSession.getInitialState());
  await startSession();
  await jest.advanceTimersByTimeAsync(0);
  return isKilled;
}

test('erases a deleted player at the next start, wherever the app was closed', async () => {
  jest.useFakeTimers();
  let kills = 0;
  while (await eraseAndRestart(kills)) {
    expect([streak.read(), scan.read()]).toEqual([null, null]);
    expect(JSON.stringify([...mockPhone.texts])).not.toContain(accessToken('anna').split('.')[1]);
    expect(isErasureOpen()).toBe(false);
    expect(useSession.getState()).toMatchObject({ accessToken: null, accountKind: 'account' });
    kills += 1;
  }
  expect(kills).toBeGreaterThan(5);
  jest.useRealTimers();
});

test('does not continue as a player who was deleted while the secure store could not be read', async () => {
  jest.useFakeTimers();
  await beginAsAnna();
  mockPhone.isShut = true;
  noteDeletion('done');
  const erasing = eraseDeletedPlayer().catch(() => {});
  await jest.advanceTimersByTimeAsync(20_000);
  await erasing;
  mockPhone.isShut = false;
  useSession.setState(useSession.getInitialState());
  await startSession();
  expect(useSession.getState()).toMatchObject({ accessToken: null, accountKind: 'account' });
  expect(isErasureOpen()).toBe(false);
  jest.useRealTimers();
});

test('keeps the next player signed in if a deleted player could not be erased completely', async () => {
  jest.useFakeTimers();
  await beginAsAnna();
  mockPhone.isShut = true;
  noteDeletion('done');
  const erasing = eraseDeletedPlayer().catch(() => {});
  await jest.advanceTimersByTimeAsync(20_000);
  await erasing;
  mockPhone.isShut = false;
  useSession.getState().setAccessToken(null);

  const boris = accessToken('boris');
  await shareStorageWith(boris);
  await writeStoredAccessToken(boris);
  useSession.getState().setSession(boris, 'account');
  expect([streak.read(), scan.read()]).toEqual([null, null]);
  streak.write('3');
  useSession.setState(useSession.getInitialState());
  await startSession();
  expect(useSession.getState().accessToken).toBe(boris);
  expect(streak.read()).toBe('3');
  jest.useRealTimers();
});

test('asks an account to sign in if the secure store has lost its data', async () => {
  await beginAsAnna();
  for (const key of mockPhone.texts.keys()) if (!mockIsFile(key)) mockPhone.texts.delete(key);
  useSession.setState(useSession.getInitialState());
  await startSession();
  const nobody = { accessToken: null, accountKind: 'account', startFailure: null };
  expect(useSession.getState()).toMatchObject(nobody);
});
