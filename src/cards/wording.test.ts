import type { Card, CardKind, CardSeal } from '@/contract/card';
import {
  cardFinishOf,
  countryName,
  finishOddsLine,
  scanCardFinishOf,
  sealLine,
} from './cardFinish';
import { eras } from './eras';
import {
  dictionaryCode,
  formationBareName,
  paleoDirI18nKey,
  paleoDistanceReadout,
  paleoMagnitudeI18nKey,
  paleoUnmoved,
  placeHeadlineOf,
  placeSubtitle,
} from './placeWording';

/**
 * Returns the requested key with its parameters. A key without a translation returns itself, as in
 * i18next.
 */
const t = (key: string, { defaultValue: _, ...params }: Record<string, unknown> = {}) =>
  key === 'areal.PARK' ? 'Park' : [key, ...Object.values(params)].join('|');

it.each([
  [{ finish: 'RARE', finishOdds: 37.5 }, 'RARE', 38],
  [{ finish: 'rare', finishOdds: 37.5 }, 'COMMON', null],
  [{ finish: 'RARE', finishOdds: 0 }, 'RARE', null],
  [{ finish: 'RARE', finishOdds: '40' }, 'RARE', null],
  [{ finishOdds: 40 }, 'COMMON', null],
])('reads the finish of %j', (fields, finish, finishOdds) => {
  const read = cardFinishOf(fields as Partial<Card>);
  expect(read).toEqual({ finish, finishOdds, seal: null });
  expect(finishOddsLine(t, read)).toBe(finishOdds && `cardRarity.odds|${finishOdds}`);
});

it('reports an upgraded finish only if the scan does', () => {
  const card = { finish: 'RARE', previousFinish: 'UNCOMMON' } as const;
  expect(scanCardFinishOf({ ...card, finishUpgraded: true })).toMatchObject({
    upgraded: true,
    previousFinish: 'UNCOMMON',
  });
  expect(scanCardFinishOf({ ...card, finishUpgraded: 'true' as never })).toMatchObject({
    upgraded: false,
    previousFinish: null,
  });
});

it.each<[unknown, boolean]>([
  [1, true],
  [1.5, false],
  [0, false],
  ['2', false],
])('accepts a seal of %j places: %j', (places, valid) => {
  const seal = { places } as CardSeal;
  expect(cardFinishOf({ seal }).seal).toBe(valid ? seal : null);
});

it.each<[Partial<CardSeal>, CardKind, string]>([
  [{ places: 3 }, 'CONFIRMED', 'cardSeal.sites|3'],
  [{ place: 'Solnhofen' }, 'INFERRED', 'cardSeal.oneRecon'],
  [{ place: ' Solnhofen ' }, 'CONFIRMED', 'cardSeal.oneFind|Solnhofen'],
  [{ place: ' ', region: 'Samara', country: 'ru' }, 'CONFIRMED', 'cardSeal.oneFind|Samara, Russia'],
  [{ region: 'Samara', country: '' }, 'CONFIRMED', 'cardSeal.oneRecon'],
])('formats the seal %j of %s', (seal, kind, line) => {
  expect(sealLine(t, { places: 1, ...seal }, kind, 'en')).toBe(line);
});

it('names a country in the player’s language, or by its code if the name is unknown', () => {
  const names = ['gb', 'DE', 'ZZ'].map((code) => countryName(code, 'ru'));
  expect(names).toEqual(['Великобритания', 'Германия', 'ZZ']);
});

it('converts external tags to translation keys', () => {
  expect(dictionaryCode('leisure=park', 'lower')).toBe('leisure_park');
  expect(dictionaryCode(' reef, buildup or bioherm ', 'upper')).toBe('REEF_BUILDUP_OR_BIOHERM');
  expect(dictionaryCode('---', 'upper')).toBeNull();
  expect(dictionaryCode(7, 'upper')).toBeNull();
});

it.each([
  ['Morrison Formation', 'Morrison'],
  ['Hell Creek, fm.', 'Hell Creek'],
  ['Formation', 'Formation'],
  ['Kormation', 'Kormation'],
])('shortens the formation name %s', (name, bare) => {
  expect(formationBareName(name)).toBe(bare);
});

it.each([
  [40, '10'],
  [49, '10'],
  [50, '100'],
  [-149, '100'],
  [950, '1000'],
  [1499, '1000'],
  [1500, '2000'],
  [9500, '10000'],
  [12345, '10000'],
])('rounds a drift of %d km to %s', (km, value) => {
  expect(paleoDistanceReadout(km * 1000, 'en').value).toBe(value);
});

it('names the direction and size of a drift', () => {
  expect([22.5, 337.5, -22.5, 180].map(paleoDirI18nKey)).toEqual(
    ['NE', 'N', 'N', 'S'].map((point) => `paleoDir.${point}`),
  );
  expect([999_999, 1e6, 5e6].map(paleoMagnitudeI18nKey)).toEqual(
    ['hundreds', 'thousands', 'manyThousands'].map((size) => `place.paleo.magnitude.${size}`),
  );
  expect([9999, 10000].map(paleoUnmoved)).toEqual([true, false]);
});

const nowhere = { kindLabel: null, distanceText: null, directionText: null };

it.each([
  [{ level: 'nearby', kindLabel: 'park' }, null],
  [{ level: 'nearby', distanceText: '2 km' }, 'place.where.nearbyNoBearing|2 km'],
  [
    { level: 'nearby', kindLabel: 'park', distanceText: '2 km', directionText: 'north' },
    'place.where.kindNearby|park|2 km|north',
  ],
  [{ level: 'admin', adminLevel: 2 }, 'place.where.adminCountry'],
  [{ level: 'admin', adminLevel: 8 }, 'place.where.adminLocal'],
  [{ level: 'admin' }, 'place.where.adminRegion'],
  [{ level: 'site', kindLabel: 'park' }, 'place.where.kindSite|park'],
  [{ level: 'settlement' }, 'place.where.settlement'],
] as const)('describes the location of %j', (place, line) => {
  expect(placeSubtitle(t, { ...nowhere, ...place })).toBe(line);
});

it('titles a place card with its name, or with its ground and era', () => {
  const jurassic = { eraKey: 'JURASSIC', era: eras.JURASSIC } as const;
  const undated = { eraKey: 'UNKNOWN', era: eras.UNKNOWN } as const;
  expect(placeHeadlineOf(t, { arealCode: 'PARK', ...jurassic }, 'Old Quarry')).toEqual({
    text: 'Old Quarry',
    named: true,
    arealLabel: 'Park',
  });
  expect(placeHeadlineOf(t, { arealCode: 'PARK', ...jurassic }, null).text).toBe(
    'place.headline.join|Park|era.jurassic',
  );
  expect(placeHeadlineOf(t, { arealCode: 'MARS', ...undated }, '')).toEqual({
    text: 'place.headline.unnamed',
    named: false,
    arealLabel: null,
  });
});
