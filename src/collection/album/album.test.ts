import type { CollectionAlbums, OtherAlbum } from '@/contract/album';
import { collectionCase } from '@/dev/cases/collectionCase';
import { i18n } from '@/i18n/i18n';
import { albumScreenModel } from './albumModel';
import { cellRise, snapshotOf } from './albumRise';
import { initial } from './albumSlots';
import {
  type AlbumSummary,
  albumSummaryOf,
  type ChosenVolume,
  isBlank,
  summaryCaption,
} from './albumSummary';

const albums = (change: Partial<CollectionAlbums['current']> = {}): CollectionAlbums => {
  const sample = collectionCase('en').albums!;
  return { ...sample, current: { ...sample.current!, ...change } };
};
const shown = (told: CollectionAlbums | null, chosen: ChosenVolume | null = null) =>
  albumSummaryOf(i18n.t, { model: albumScreenModel(told), failed: false, other: null, chosen });

test('sorts volumes and cells, and drops cells without a valid position', () => {
  const [first, second, third] = albums().current!.volumes;
  const cells = [5, 13, 12, 0].map((position) => ({ ...first!.cells[0]!, position }));
  const told = albums({ volumes: [third!, { ...first!, cells }, { ...second!, cells }] });
  const { volumes } = albumScreenModel(told)!.current!;
  expect(volumes.map(({ volume }) => volume)).toEqual([1, 2, 3]);
  expect(volumes.map((volume) => volume.cells.map(({ position }) => position))).toEqual([
    [5, 12],
    [],
    [],
  ]);
});

const { key } = albums().current!;
test.each<[string, Partial<CollectionAlbums['current']>, ChosenVolume | null, number]>([
  ['the volume being filled', {}, null, 1],
  ['the last one of a complete album', { currentVolume: null }, null, 3],
  ['the chosen one', { currentVolume: 2 }, { key, volume: 1 }, 1],
  ['the current volume instead of a locked one', {}, { key, volume: 2 }, 1],
  [
    'the current volume if the choice was made in another album',
    { currentVolume: 2 },
    { key: 'old', volume: 1 },
    2,
  ],
])('selects %s', (_, change, chosen, volume) => {
  expect(shown(albums(change), chosen)).toMatchObject({ kind: 'album', selected: volume });
});

test('calls an album empty only if no volume has a find', () => {
  const { volumes, extras } = albums().current!;
  const [first, second, third] = volumes;
  const blank = { ...first!, x: 0 };
  const isEmpty = (change: Partial<CollectionAlbums['current']>) =>
    isBlank(shown(albums({ extras: [], ...change })) as AlbumSummary);
  expect([
    isEmpty({ volumes: [blank, second!, third!] }),
    isEmpty({ volumes: [blank, { ...second!, locked: false, x: 1 }, third!] }),
    isEmpty({ volumes: [blank, second!, third!], extras }),
    isEmpty({}),
  ]).toEqual([true, false, false, false]);
});

test('reports a missing album for players without one, and for an album without volumes', () => {
  expect(shown({ ...albums(), current: null })).toEqual({ kind: 'noKey' });
  expect(shown(albums({ volumes: [] }))).toEqual({ kind: 'noKey' });
  expect(shown(null)).toEqual({ kind: 'loading' });
});

test('describes another album by volume and region, and by age if it shares its name', () => {
  const [other] = albums().others;
  const ageRange = '201–145 million years';
  const caption = (
    ...[more, listed]: [Partial<OtherAlbum>?, Parameters<typeof summaryCaption>[2]?]
  ) => summaryCaption(i18n.t, { ...other!, ...more }, listed);
  expect([
    caption(),
    caption({ volumeCount: 1 }),
    caption({}, { ageRange, isElsewhere: false }),
    caption({}, { ageRange, isElsewhere: true }),
  ]).toEqual([
    'volume 1 · Somewhere on Earth',
    'Somewhere on Earth',
    `${ageRange} · volume 1`,
    `${ageRange} · Somewhere on Earth`,
  ]);
});

type State = 'gray' | 'open' | 'gold';
const cell = (position: number, state: State) => ({ position, state });

test.each<[string, State | null, State, boolean]>([
  ['a first find', 'gray', 'open', true],
  ['a real find after a reconstruction', 'open', 'gold', true],
  ['an unchanged cell', 'open', 'open', false],
  ['a cell that went back', 'gold', 'open', false],
  ['a cell that the volume did not have', null, 'gold', false],
])('reports a cell as changed only if its state has improved: %s', (_, before, now, rises) => {
  const seen = snapshotOf(3, before ? [cell(2, before)] : []);
  const rise = cellRise(seen, [cell(2, now)]);
  expect(rise).toEqual(rises ? { prevX: 3, from: new Map([[2, before]]) } : null);
});

test('returns whole Unicode characters as initials', () => {
  expect(['  ящер', '𐐨ben', '', null].map(initial)).toEqual(['Я', '𐐀', '', '']);
});
