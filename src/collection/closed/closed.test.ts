import type { AlbumNext, AlbumReport } from '@/contract/album';
import { caseAlbum, collectionCase } from '@/dev/cases/collectionCase';
import { i18n } from '@/i18n/i18n';
import { albumScreenModel } from '../album/albumModel';
import { albumClosedKeyLabel, goOnLabel, nextUpLine } from './albumClosedNext';
import { albumClosedParams } from './albumClosedParams';
import { closedAlbum } from './closedAlbumModel';
import { belowGrid, closedGrid } from './closedGrid';

const { t } = i18n;
const { albums } = collectionCase('en');
const model = albumScreenModel(albums)!;
const opened = { albumKey: caseAlbum.key, volume: 1, knownY: null, event: null };
const event: AlbumReport = {
  ...caseAlbum,
  volume: 1,
  volumeCount: 3,
  x: 8,
  y: 8,
  extras: 0,
  cell: { volume: 1, position: 5, taxonId: 'triceratops', state: 'gold' },
  closedNow: true,
};

test('shows the complete volume from cached data and the scan response', () => {
  const album = closedAlbum(t, { ...opened, event }, model);
  expect(album.cells?.map(({ state }) => state)).not.toContain('gray');
  expect(album.cells?.[4]).toMatchObject({ position: 5, state: 'gold' });
  expect(album).toMatchObject({ lastPosition: 5, cover: { kind: 'album', x: 8, y: 8 } });
});

test.each([
  ['the event alone', { ...opened, event }, null, { name: 'Ice Age land', x: 8, y: 8 }],
  [
    'the list of other albums',
    { ...opened, albumKey: 'Late Jurassic|MARINE|WORLD' },
    model,
    { name: 'Jurassic sea', y: 12 },
  ],
  [
    'that list, without the cell count of a volume that it does not describe',
    { ...opened, albumKey: 'Middle Ordovician|MARINE|WORLD' },
    model,
    { y: null },
  ],
  ['its key', opened, null, { name: 'Ice Age land', subline: 'Europe', y: null }],
])('names an album other than the current one from %s', (_, from, known, cover) => {
  const album = closedAlbum(t, from, known);
  expect(album).toMatchObject({ cells: null, cover: { kind: 'album', ...cover } });
});

const closed = { intervalKey: 'Pleistocene', envFilter: 'TERRESTRIAL' };
const elsewhere: AlbumNext = {
  kind: 'nextAlbum',
  volume: 1,
  key: 'Middle Ordovician|MARINE|WORLD',
  intervalKey: 'Middle Ordovician',
  envFilter: 'MARINE',
  region: 'WORLD',
  name: { nameQualified: false, ageFromMa: 470, ageToMa: 458 },
  x: 15,
  y: 12,
};

test.each<[AlbumNext | null, string, string | null]>([
  [{ kind: 'nextVolume', volume: 2 }, 'Next: Ice Age land, volume 2', 'Volume 2 · 0 of 12'],
  [elsewhere, 'Next: Ordovician sea', 'Ordovician sea\u00a0· 12 of 12'],
  [{ ...elsewhere, y: 0 }, 'Next: Ordovician sea', null],
  [{ kind: 'otherLayer', distanceM: 1499 }, 'Next: another spot, 1.5 km away', 'All read here'],
  [{ kind: 'otherLayer', distanceM: -1 }, 'Next: find points', null],
  [{ kind: 'none' }, 'Next: find points', 'All read here'],
  [null, 'Next: find points', null],
])('after %j labels the button "%s", and the line above it "%s"', (next, label, told) => {
  expect(goOnLabel(t, next, closed, 'en').full).toBe(label);
  const line = nextUpLine(t, next, model.current!.volumes, closed, 'en');
  expect(line && line.lead + (line.count ?? '')).toBe(told);
});

test.each([
  [300, 258, 'whole'],
  [310, 258, 'short'],
  [0, 258, 'whole'],
  [310, 0, 'whole'],
])(
  'for a label %i wide and a button with space for %i, uses the %s label',
  (measured, budget, label) => {
    const room = { measured, budget, minScale: 0.85 };
    expect(albumClosedKeyLabel({ full: 'whole', short: 'short', ...room })).toBe(label);
    expect(albumClosedKeyLabel({ full: 'whole', short: null, ...room })).toBe('whole');
  },
);

test('falls back to the first volume if the URL parameters are invalid', () => {
  const read = (volume: string, xp?: string, y?: string) =>
    albumClosedParams({ key: 'a|b|c', volume, xp, y });
  const plain = { albumKey: 'a|b|c', volume: 1, gainedXp: null, knownY: null };
  for (const volume of ['0', '-1', 'abc']) expect(read(volume)).toEqual(plain);
  expect(read('2', '60', '7.5')).toEqual({ ...plain, volume: 2, gainedXp: 60 });
});

test.each([142, 200, 300, 500])('fits all cells of a volume into %i px', (free) => {
  const { height, width, side } = closedGrid(360, 12, free);
  expect(height + belowGrid).toBeLessThanOrEqual(free);
  expect(width).toBeLessThanOrEqual(360);
  expect(side).toBeGreaterThanOrEqual(36);
});
