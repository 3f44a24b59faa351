import type { GiftOpenAnswer, GiftPreviewAnswer, GiftState } from '@/contract/gifts';
import { giftAlbumRow, giftResultKey } from './boxResult';
import { giftBoxState, giftFooterPlan } from './boxState';

const preview = (state: GiftState) => ({ state, code: 'ABCD2345' }) as GiftPreviewAnswer;
const answer = (state: string) => ({ state, gift: preview('openedByYou') }) as GiftOpenAnswer;
const nothing: Parameters<typeof giftBoxState>[0] = {
  named: true,
  answer: undefined,
  openError: null,
  opening: false,
  preview: undefined,
  previewError: null,
  slow: false,
  asked: false,
  readyNow: false,
  ownGift: undefined,
};

test.each<[string, Partial<typeof nothing>, string, string]>([
  ['a URL without a gift', { named: false }, 'notFound', 'toMap'],
  ['no data yet', {}, 'loading', 'open'],
  ['no response for a long time', { slow: true }, 'offline', 'retry'],
  ['a waiting gift', { preview: preview('waiting') }, 'box', 'open'],
  [
    'no response after a press on the lid',
    { preview: preview('waiting'), opening: true, slow: true },
    'offline',
    'retry',
  ],
  ['a late response', { answer: answer('opened'), slow: true }, 'opened', 'toMap'],
  ['a gift for another day', { answer: answer('tomorrow') }, 'tomorrow', 'toMap'],
  [
    'a gift stored for the player',
    { preview: preview('boundToYou'), readyNow: true },
    'box',
    'open',
  ],
  ['a gift stored until tomorrow', { preview: preview('boundToYou') }, 'tomorrow', 'toMap'],
  ['a gift opened before', { preview: preview('openedByYou') }, 'loading', 'open'],
  ['a gift opened but never seen', { preview: preview('openedByYou'), asked: true }, 'box', 'open'],
  ['the player’s own gift', { preview: preview('own') }, 'own', 'share'],
  [
    'the player’s own gift after a friend opened it',
    { preview: preview('own'), ownGift: null },
    'ownOpened',
    'toMap',
  ],
  ['a gift that another player took', { preview: preview('taken') }, 'taken', 'toMap'],
  ['an unknown state', { preview: preview('new' as GiftState) }, 'gone', 'toMap'],
])('shows %s with its state and main button', (_, facts, shown, key) => {
  const state = giftBoxState({ ...nothing, ...facts });
  expect(state.phase === 'error' ? state.error : state.phase).toBe(shown);
  expect(giftFooterPlan(state).primary).toBe(key);
});

test.each([
  ['sample', 'newCell', 'sample'],
  ['newCard', 'newCell', 'newCell'],
  ['newCard', undefined, 'extra'],
  ['gold', 'extra', 'extra'],
  ['gold', 'goldCell', 'gold'],
] as const)('shows a %s with album result %s as "%s"', (outcome, cell, key) => {
  const album = cell ? ({ outcome: cell, x: 3 } as GiftOpenAnswer['album']) : null;
  expect(giftResultKey({ outcome, album })).toBe(key);
  expect(giftAlbumRow(album, { live: true, confirmed: true })?.xFrom).toBe(
    cell && (cell === 'newCell' ? 2 : 3),
  );
});
