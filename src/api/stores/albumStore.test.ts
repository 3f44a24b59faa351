import { forgetPlayer } from '@/api/testing/forgetPlayer';
import { album } from '@/api/testing/records';
import type { AlbumReport, CollectionAlbums } from '@/contract/album';
import {
  albumReadTicket,
  applyCollectionAlbums,
  applyMeAlbum,
  applyScanAlbum,
  getAlbumProgress,
} from './albumStore';

jest.mock('@/platform/secureStore/secureStore');
beforeEach(forgetPlayer);

const read = (report: AlbumReport | null) => applyMeAlbum(report, albumReadTicket());
const find = (report: AlbumReport | null, replayed = false) => applyScanAlbum(report, { replayed });
const counter = () => {
  const now = getAlbumProgress().counter;
  return now && [now.volume, now.x];
};
const countedFrom = () => getAlbumProgress().scanEvent?.xBefore;

test('ignores a read that was requested before a find', () => {
  const ticket = albumReadTicket();
  find(album(4, { outcome: 'newCell' }));
  applyMeAlbum(album(3), ticket);
  applyCollectionAlbums({ current: null } as CollectionAlbums, ticket);
  expect(counter()).toEqual([1, 4]);
});

test.each<[string, Partial<AlbumReport>, number | null, number | null]>([
  ['a new cell', { outcome: 'newCell' }, 4, 4],
  ['a repeated find', { outcome: 'repeat', x: 4 }, 4, 4],
  ['an unknown volume with a new cell', { outcome: 'newCell', volume: 2 }, null, 4],
  ['an unknown volume with a golden cell', { outcome: 'goldCell', volume: 2 }, null, null],
  ['an unknown volume with an extra', { outcome: 'extra', volume: 2 }, null, 5],
])('animates the count after %s', (_, rest, known, from) => {
  if (known !== null) read(album(known));
  find(album(5, rest));
  expect(countedFrom()).toBe(from);
});

test('updates the count without an animation for a find without an outcome, and for a replayed one', () => {
  read(album(4));
  find(album(5, { outcome: 'newCell' }));
  find(album(6, { outcome: 'none' }));
  expect([counter(), getAlbumProgress().scanEvent]).toEqual([[1, 6], null]);
  find(album(5, { outcome: 'newCell' }), true);
  expect([counter(), getAlbumProgress().scanEvent]).toEqual([[1, 6], null]);
});

test('stays at the current volume when an old response that completed an earlier one is repeated', () => {
  read(album(2, { volume: 3 }));
  find(album(12, { closedNow: true, next: { kind: 'nextVolume', volume: 2 } }), true);
  expect(counter()).toEqual([3, 2]);
});

test('continues with the next volume after one is complete, and shows its count after the next read', () => {
  read(album(11));
  find(album(12, { closedNow: true, next: { kind: 'nextVolume', volume: 2 } }));
  expect([getAlbumProgress().album?.currentVolume, counter()]).toEqual([2, null]);
  read(album(0, { volume: 2 }));
  expect(counter()).toEqual([2, 0]);
  expect(getAlbumProgress().album?.volumes[1]).toEqual({ x: 12, y: 12 });
  read(album(12, { volume: 2 }));
  expect(counter()).toBeNull();
});

test('starts again for another album, and replaces all volumes with those of the collection', () => {
  read(album(11));
  find(album(1, { key: 'other', outcome: 'newCell' }));
  expect(getAlbumProgress().album).toMatchObject({ key: 'other', volumes: { 1: { x: 1, y: 12 } } });
  const current = {
    key: 'other',
    volumeCount: 3,
    currentVolume: 2,
    volumes: [{ volume: 2, x: 5, y: 9 }],
  };
  applyCollectionAlbums({ current } as unknown as CollectionAlbums, albumReadTicket());
  expect([counter(), getAlbumProgress().album?.volumes]).toEqual([[2, 5], { 2: { x: 5, y: 9 } }]);
  read(null);
  expect(getAlbumProgress()).toMatchObject({ album: null, counter: null });
});
