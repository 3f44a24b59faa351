import { ageSegments } from '@/cards/eras';
import { licenseLabel } from '@/cards/licenseLabel';
import type { Card, ConfirmedFind, PlacePaleo, PlaceSources } from '@/contract/card';
import { testCard } from '@/find/testAnswers';
import { i18n } from '@/i18n/i18n';
import { splitAtSlot } from '@/i18n/slotMark';
import { segmentWidths } from './AgeScale';
import { cardFrameOf } from './cardFrame';
import { cardScreenPosterWidth } from './cardScreenPosterWidth';
import { creatureDetail } from './creatureDetail';
import { paleoNotes, paleoReading } from './paleoReading';
import { wholeCardOf } from './revealedCardResult';
import { sourceRows } from './sourceRows';
import { stratumDetail } from './stratumDetail';
import { weatherValue } from './weatherValue';

const t = i18n.getFixedT('en');
const detailOf = (card: Partial<Card>) => creatureDetail(t, wholeCardOf(testCard(card)), 'en');

describe('weather of a find', () => {
  it.each([
    [{ condition: 'HEAVY_RAIN', temperatureC: 12.4 }, 'heavy rain · 12 °C'],
    [{ condition: 'UNKNOWN', temperatureC: -0.4 }, 'weather · 0 °C'],
    [{ condition: 'ASH', temperatureC: 3 }, '3 °C'],
    [{ condition: 'SNOW', temperatureC: null }, 'snow'],
    [{ condition: 'UNKNOWN', temperatureC: null }, null],
    [null, null],
  ])('formats %j as %s', (weather, text) => {
    expect(weatherValue(t, weather as never, 'en')).toBe(text);
  });
});

describe('creature detail', () => {
  it('picks the story by group, setting and era, and falls back to a general one', () => {
    const of = (partGroup: Card['partGroup'], kind: string) =>
      detailOf({ partGroup, environment: { kind: kind as never } }).story;
    expect(of('trilobite', 'REEF')).toMatch(/^A trilobite of the Jurassic from a reef/);
    expect(of('trilobite', 'FLUVIAL')).toMatch(/^A trilobite of the Jurassic — an arthropod/);
    expect(of(null, 'UNKNOWN')).toMatch(/^A creature of the Jurassic; the rock does not say/);
  });

  it('shows exactly one of pending note, provenance and basis', () => {
    const ways = ({ pending, provenance, basis }: ReturnType<typeof detailOf>) =>
      [pending && 'pending', provenance && 'provenance', basis && 'basis'].filter(Boolean);
    expect(ways(detailOf({}))).toEqual(['provenance']);
    expect(ways(detailOf({ kind: 'INFERRED' }))).toEqual(['basis']);
    expect(ways(detailOf({ detail: 'IN_PROGRESS' }))).toEqual(['pending']);
  });

  it('bases the conclusion on age alone if the setting is unknown', () => {
    const inferred = (kind: string) =>
      detailOf({ kind: 'INFERRED', environment: { kind: kind as never } }).basis;
    expect(inferred('REEF')).toMatchObject({ setting: 'reef' });
    expect(inferred('LUNAR')).toMatchObject({ setting: null, conclusion: t('card.basisAgeOnly') });
  });

  const given = { gift: { from: 'Amber Heron' }, firstLat: null, firstLng: null };

  it('does not say that a creature from another player lived at the player’s place', () => {
    const inferred = { kind: 'INFERRED', environment: { kind: 'REEF' as never } } as const;
    const said = (card: Partial<Card>) => [
      detailOf({ ...inferred, ...card }).basis?.conclusion,
      cardFrameOf(t, testCard({ ...inferred, ...card }), 'en', 290).share,
    ];
    expect(said({}).join()).toMatch(/lived in this place too.*could have lived here/);
    expect(said(given).join()).not.toMatch(/this place too|lived here/);
    expect(said({ ...given, firstLat: 55, firstLng: 37 })).toEqual(said({}));
  });

  it("shows time and weather only for the player's own finds", () => {
    const rows = (card: Partial<Card>) => detailOf(card).moment.length;
    expect([rows(given), rows({ ...given, firstLat: 55, firstLng: 37 }), rows({})]).toEqual([
      0, 3, 3,
    ]);
  });

  it('has an age row only if the age scale cannot show the age', () => {
    const { locality: _, ...bare } = testCard().confirmed!;
    const confirmed = bare as ConfirmedFind;
    const undated = detailOf({ confirmed, detail: 'IN_PROGRESS', detailReadyAt: 'soon' });
    // The description names the era, so an undated creature has none yet.
    expect(undated.story).toBe(t('cardStory.trait.generic'));
    expect(undated.readings.map(({ key }) => key)).toContain('age');
    expect(undated.pending).toMatchObject({ readyKey: null });
    expect(detailOf({}).readings.map(({ key }) => key)).not.toContain('age');
  });
});

describe('ancient location of a place', () => {
  const paleo = (rest: Partial<PlacePaleo>): PlacePaleo => ({
    atMa: 150,
    distanceM: 345_000,
    bearingDeg: 337.5,
    deepTime: false,
    model: null,
    from: { distanceFromSiteM: 5400, formation: 'Morrison Fm.', pbdbCollectionId: 7 },
    ...rest,
  });
  it.each<[Partial<PlacePaleo>, object]>([
    [
      { distanceM: 9999, deepTime: true },
      { bearingDeg: null, line: { value: '' } },
    ],
    [
      { distanceM: 10_000 },
      { bearingDeg: 337.5, line: { value: '10 km', after: ' to the north' } },
    ],
    [
      { distanceM: -2_345_000, bearingDeg: 22.5 },
      { line: { value: '2000 km', after: ' to the northeast' } },
    ],
    [
      { distanceM: 3_000_000, deepTime: true },
      { line: { before: 'This land lay thousands of kilometres to the north', value: '' } },
    ],
  ])('formats %j', (record, reading) => {
    expect(paleoReading(t, paleo(record), 'en')).toMatchObject(reading);
  });

  it('adds the deep-time warning only if the ground has moved', () => {
    expect(paleoNotes(t, paleo({ deepTime: true }), 'en')).toEqual([
      t('place.paleo.deepNote'),
      'Position taken from a find in the Morrison layer, 5.4 km away',
    ]);
    expect(paleoNotes(t, paleo({ deepTime: true, distanceM: 5 }), 'en')).toHaveLength(1);
  });
});

it.each([
  ['CC-BY-SA-4.0', 'CC BY-SA 4.0'],
  ['cc-by-nc-nd-4.0', 'cc by-nc-nd 4.0'],
  ['CC  BY   SA 3.0', 'CC BY-SA 3.0'],
  ['CC-BY-NC-SA-3.0-IGO', 'CC BY-NC-SA 3.0 IGO'],
  ['CC-BY-4.0', 'CC BY 4.0'],
  ['ODbL-1.0', 'ODbL 1.0'],
  [' ', null],
])('formats the licence %s as %s', (code, label) => {
  expect(licenseLabel(code)).toBe(label);
});

it('splits a sentence at its first two slot markers only', () => {
  expect(splitAtSlot('a\0b')).toEqual({ before: 'a', value: 'b', after: '' });
  expect(splitAtSlot('a\0b\0c\0d')).toEqual({ before: 'a', value: 'b', after: 'c\0d' });
});

it('lists the named sources of a place', () => {
  const sources = {
    placeName: { source: 'OpenStreetMap', license: 'ODbL-1.0', url: 'https://osm', licenseUrl: '' },
    geology: { title: 'Macrostrat', datasetName: '', source: ' ', license: '', licenseUrl: '' },
    paleo: { sourceShort: '  ', license: 'CC-BY-4.0', licenseUrl: 'https://cc' },
  } satisfies PlaceSources;
  const rows = sourceRows(t, sources, 'Wright');
  expect(rows.map(({ value }) => value)).toEqual(['OpenStreetMap · ODbL 1.0', 'Macrostrat']);
  expect(rows[0]).toMatchObject({ url: 'https://osm', a11yLabel: 'Open ODbL 1.0 in the browser' });
  expect(rows[1]).toMatchObject({ url: null });
});

it.each([
  [360, 290],
  [320, 250],
  [300, 243],
  [270, 238],
])('a window %d pixels wide has a poster %d pixels wide', (window, poster) => {
  expect(cardScreenPosterWidth(window)).toBe(poster);
});

it('sizes the eras on the scale by duration, with a visible minimum', () => {
  expect(segmentWidths(ageSegments(146, 60), 300)).toEqual([3, 276, 21]);
  expect(segmentWidths(ageSegments(70, 68), 300)).toEqual([300]);
});

it('never shows an unknown code', () => {
  const stratum = {
    epoch: { label: '', topMa: 0, bottomMa: 0 },
    rock: '',
    rockKey: 'KRYPTONITE',
    environment: 'LUNAR' as never,
  };
  const card: Card = { ...testCard(), track: 'STRATUM', stratum };
  const said = JSON.stringify([
    stratumDetail(t, card, 'en'),
    cardFrameOf(t, card, 'en', 290),
    detailOf({ finish: 'COSMIC' as never, environment: { kind: 'LUNAR' as never } }),
  ]);
  expect(said).not.toMatch(/KRYPTONITE|LUNAR|COSMIC/);
});
