import { type Card, type CardPlace, card, type PlaceName } from '@/contract/card';
import { complete } from '@/contract/complete';
import { sortCards, toCardVM } from './cardVM';
import { buildEraColumn, toStratumVM } from './eraColumn';
import { toPlaceVM } from './placeVM';

const met = {
  id: 'c',
  cardKey: 'k',
  rarity: 'COMMON',
  copies: 1,
  firstFoundAt: '2026-01-01T00:00:00Z',
} as const;

const placeOf = (place: Partial<CardPlace>) =>
  toPlaceVM(card.read({ ...met, track: 'PLACE', place: { lat: 55.75, lng: -3.2, ...place } })!);

describe('places', () => {
  it.each<[string, Partial<PlaceName>, object | null]>([
    ['nearby without a distance', { level: 'nearby', bearingDeg: 4 }, null],
    ['a blank name', { level: 'site', name: '  ' }, null],
    [
      'nearby, west of north',
      { level: 'nearby', distanceM: 120, bearingDeg: -90 },
      { distanceM: 120, bearing: { known: true, deg: 270 } },
    ],
    ['nearby, anywhere', { level: 'nearby', distanceM: 0 }, { bearing: { known: false } }],
    ['a district', { level: 'admin', adminLevel: 4.7 }, { adminLevel: 4 }],
    ['a level sent as text', { level: 'admin', adminLevel: '4' as never }, { adminLevel: null }],
  ])('parses a name: %s', (_, record, expected) => {
    const { nameInfo } = placeOf({
      place: { name: ' Park ', kind: 'leisure=park', ...record } as PlaceName,
    });
    if (expected) expect(nameInfo).toMatchObject({ name: 'Park', ...expected });
    else expect(nameInfo).toBeNull();
  });

  it("accepts an epoch's ages in either order, and opens only finds that have a card", () => {
    const find = { cardKey: 'a', name: 'A', cardKind: 'CONFIRMED' } as const;
    const place = placeOf({
      epoch: { topMa: 66, bottomMa: 145 },
      finds: [find, { ...find, cardId: '' }, { ...find, cardId: 'x' }],
    });
    expect(place).toMatchObject({
      at: { lat: 55.75, lng: -3.2 },
      age: { olderMa: 145, youngerMa: 66 },
      eraKey: 'CRETACEOUS',
    });
    expect(place.finds?.map(({ openable }) => openable)).toEqual([false, false, true]);
    expect(placeOf({ epoch: { topMa: 0, bottomMa: 0 } }).eraKey).toBe('UNKNOWN');
  });
});

const creature = (name: string, fields: Partial<Card>) =>
  toCardVM(
    {
      ...met,
      id: name,
      track: 'SPECIES',
      kind: 'INFERRED',
      reconstructed: { taxon: { name, vernacularName: null }, rarity: {} },
      ...fields,
    } as Card,
    100,
    'en',
  );

it('sorts creatures, and equal ones by name', () => {
  const taxon = { name: 'Bothriolepis', vernacularName: null };
  const real = { kind: 'CONFIRMED', confirmed: { taxon, rarity: {} } } as Partial<Card>;
  const cards = [
    creature('Zenaspis', { finish: 'SINGULAR', firstFoundAt: 'some day' }),
    creature('Bothriolepis', { ...real, finish: 'COMMON' }),
    creature('Élga', { finish: 'RARE' }),
    creature('Dunkleosteus', { finish: 'RARE', firstFoundAt: '2026-02-01T00:00:00Z' }),
  ];
  const sorted = (sort: Parameters<typeof sortCards>[1]) =>
    sortCards(cards, sort, 'en')
      .map(({ id }) => id[0])
      .join('');
  expect(sorted('DEFAULT')).toBe('BZDÉ');
  expect(sorted('RARITY')).toBe('ZDÉB');
  expect(sorted('NAME')).toBe('BDÉZ');
  expect(sorted('RECENT')).toBe('DBÉZ');
});

it('sorts rocks into the column of eras, and leaves out those without an age', () => {
  const rock = (id: string, topMa: number, bottomMa: number) =>
    toStratumVM(complete(card, { ...met, id, stratum: { epoch: { label: '', topMa, bottomMa } } }));
  const column = buildEraColumn([rock('old', 3000, 2600), rock('mid', 66, 145), rock('?', 0, 0)]);
  const rows = column.rows.map(({ key, count }) => [key, count]);
  expect([rows[0], rows[3], rows.at(-1)]).toEqual([
    ['QUATERNARY', 0],
    ['CRETACEOUS', 1],
    ['CAMBRIAN', 0],
  ]);
  expect(column.precambrian).toMatchObject({ count: 1, olderMa: 4567, youngerMa: 538.8 });
  expect(column).toMatchObject({ covered: 2, total: 17 });
});
