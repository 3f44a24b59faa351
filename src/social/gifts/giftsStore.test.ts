import { accessToken } from '@/api/testing/scriptedServer';
import type { IncomingGiftEntry } from '@/contract/gifts';
import { useSession } from '@/session/sessionStore';
import { giftBoxQueue } from './giftBoxes';
import { classifyGiftError } from './giftErrors';
import {
  applyIncomingGifts,
  captureGiftCode,
  markPendingGiftClaimed,
  noteGiftBoxResting,
  noteGiftBoxShown,
  offerGiftBoxAgain,
  settleGiftBox,
  useGiftsStore,
} from './giftsStore';

jest.mock('@/platform/secureStore/secureStore');

const entry = (id: string, rest: Partial<IncomingGiftEntry> = {}): IncomingGiftEntry => ({
  id,
  code: null,
  readyNow: true,
  createdAt: '2026-05-01T08:00:00Z',
  ...rest,
});
const queue = () => giftBoxQueue({ ...useGiftsStore.getState(), unseen: [] }).map(({ key }) => key);

beforeEach(() => useGiftsStore.setState(useGiftsStore.getInitialState()));

test('queues the gift of a link first, then gifts that can be opened, each once', () => {
  captureGiftCode('abcd-2345', 'link');
  applyIncomingGifts([
    entry('a'),
    entry('b', { readyNow: false }),
    entry('c', { code: 'ABCD2345' }),
    entry('d', { code: 'no code' }),
  ]);
  expect(queue()).toEqual(['ABCD2345', 'in:a', 'in:d']);
  noteGiftBoxShown('ABCD2345');
  expect(queue()).toEqual(['in:a', 'in:d']);
});

test('offers the gift of an opened link again only if its code is typed in', () => {
  captureGiftCode('ABCD2345', 'link');
  noteGiftBoxShown('ABCD2345');
  expect(captureGiftCode('ABCD2345', 'manual')).toBe(false);
  settleGiftBox({ code: 'ABCD2345' });
  expect(captureGiftCode('ABCD2345', 'link')).toBe(false);
  expect(captureGiftCode('ABCD2345', 'manual')).toBe(true);
  expect(queue()).toEqual(['ABCD2345']);
});

test('offers a box for another day again on that day, not earlier', () => {
  const wait = entry('w', { readyNow: false });
  noteGiftBoxShown('in:w');
  noteGiftBoxResting('in:w');
  applyIncomingGifts([wait]);
  expect(queue()).toEqual([]);
  applyIncomingGifts([{ ...wait, readyNow: true }]);
  expect(queue()).toEqual(['in:w']);
});

test('offers a box again after a failed connection', () => {
  applyIncomingGifts([entry('a')]);
  noteGiftBoxShown('in:a');
  expect(queue()).toEqual([]);
  offerGiftBoxAgain('in:a');
  expect(queue()).toEqual(['in:a']);
});

test("keeps the codes of links after a sign-out, but not the player's gifts", () => {
  const signIn = (player: string) => useSession.getState().setSession(accessToken(player), 'guest');
  signIn('anna');
  captureGiftCode('ABCD2345', 'link');
  captureGiftCode('WXYZ6789', 'link');
  markPendingGiftClaimed('WXYZ6789');
  applyIncomingGifts([entry('a')]);
  useSession.getState().setAccessToken(null);
  expect(queue()).toEqual(['WXYZ6789']);
  // The claimed gift belongs to the first player.
  signIn('boris');
  expect(queue()).toEqual(['ABCD2345']);
});

test.each([
  [new Error('no network'), 'offline'],
  [{ status: 409, code: 'GIFT_TAKEN' }, 'taken'],
  [{ status: 404, code: 'GIFT_NOT_FOUND' }, 'notFound'],
  [{ status: 404, code: null }, 'soon'],
  [{ status: 500, code: null }, 'offline'],
])('classifies %j as "%s"', (error, kind) => expect(classifyGiftError(error)).toBe(kind));
