import { accessToken } from '@/api/testing/scriptedServer';
import { createJsonFileStore } from '@/foundation/jsonFileStore';
import { openPlayerEntry } from '@/foundation/playerStorage';
import { CLEAN_STREAK_KEY, STORED_SCAN_KEY, SWEEP_COACH_KEY } from '@/foundation/storageKeys';
import { secureStore } from '@/platform/secureStore/secureStore';
import { useSession } from './sessionStore';
import { forgetOwners, type SignInPlayer, shareStorageWith } from './storageOwner';

jest.mock('@/platform/files/files');
jest.mock('@/platform/secureStore/secureStore');

const scan = openPlayerEntry(STORED_SCAN_KEY, () => {});
const streak = openPlayerEntry(CLEAN_STREAK_KEY, () => {});
const coach = createJsonFileStore(SWEEP_COACH_KEY);

const begin = (token: string, player?: SignInPlayer) =>
  useSession.getState().setSession(token, 'account', player);
const end = () => useSession.getState().setAccessToken(null);

/** True if the player finds the data stored here. Data of the device must always be there. */
function finds(): boolean {
  expect(coach.read()).toBe(2);
  const found = [scan.read(), streak.read()];
  expect([
    ['a', '3'],
    [null, null],
  ]).toContainEqual(found);
  return found[0] === 'a';
}

beforeEach(() => {
  end();
  forgetOwners();
  scan.write('a');
  streak.write('3');
  coach.write(2);
});
afterEach(() => jest.restoreAllMocks());

test.each<[string, string, SignInPlayer | undefined, boolean]>([
  ['the same player', accessToken('anna', 7200), undefined, true],
  ['another player', accessToken('boris'), undefined, false],
  ['another player whose response was late', accessToken('boris'), 'last', false],
  ['the last player, by a token without an id', 'token', 'last', true],
  ['an unknown player, by a token without an id', 'token', undefined, false],
])(
  "keeps a player's stored data, and checks whether it is found by %s: %#",
  (_, token, player, found) => {
    begin(accessToken('anna'));
    end();
    expect(finds()).toBe(true);
    begin(token, player);
    expect(finds()).toBe(found);
  },
);

test.each<[string, SignInPlayer | undefined, boolean]>([
  ['the first player found', undefined, true],
  ['no new player', 'new', false],
])('gives stored data without an owner to %s', (_, player, found) => {
  begin(accessToken('anna'), player);
  expect(finds()).toBe(found);
});

test('keeps all data of a guest who links an account, even if the app is closed in between', async () => {
  begin(accessToken('guest'));
  await shareStorageWith(accessToken('anna'));
  end();
  begin(accessToken('guest'));
  end();
  begin(accessToken('anna'));
  expect(finds()).toBe(true);
});

test('erases data at the next start if it could not be erased before', () => {
  begin(accessToken('anna'));
  end();
  const full = jest.spyOn(secureStore, 'set').mockImplementation(() => {
    throw new Error('locked');
  });
  begin(accessToken('boris'));
  expect(streak.read()).toBe('3');
  full.mockRestore();
  end();
  begin(accessToken('boris'), 'last');
  expect(finds()).toBe(false);
});
