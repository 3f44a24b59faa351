import { eras } from '@/cards/eras';
import { testPaleo, testPoint, testReading, testRefresh } from '@/points/testPoint';
import { colors } from '@/tokens/palette';
import {
  areaBandOuterEdge,
  mapReadoutProperties,
  mergeReading,
  type PointSignView,
  readoutEra,
  readoutState,
  scrimOuterEdge,
} from './pointSign';

const { mapReadInk, mapOpenInk, mapMarkerHalo, action } = colors;
const jurassic = eras.JURASSIC.ink;
const view: PointSignView = {
  readState: 'NOT_STARTED',
  selected: false,
  goal: false,
  drawAsField: false,
};
const woken = { refresh: testRefresh({ available: true }) };
const barren = { paleo: testPaleo({ hasGeology: false }) };

it.each([
  [
    'unread',
    {},
    {},
    {
      ink: jurassic,
      inkGround: jurassic,
      stratum: 1,
      discR: 21,
      discInk: jurassic,
      strokeW: 2,
      strokeInk: mapMarkerHalo,
      outerR: 23,
      shadow: 1,
      glyph: 'glyph-help',
      revival: '',
      flag: 0,
      tidal: 0,
    },
  ],
  [
    'without any geology',
    { paleo: null },
    {},
    { ink: eras.UNKNOWN.ink, stratum: 1, glyph: 'glyph-help' },
  ],
  [
    'open',
    {},
    { readState: 'OPEN' },
    { ink: mapOpenInk, inkGround: jurassic, glyph: 'glyph-more', strokeW: 2 },
  ],
  [
    'read',
    {},
    { readState: 'COMPLETED' },
    {
      ink: mapReadInk,
      inkGround: mapReadInk,
      discInk: mapReadInk,
      strokeW: 0,
      outerR: 21,
      shadow: 0,
      glyph: 'glyph-check',
    },
  ],
  [
    'completed and revived',
    woken,
    { readState: 'COMPLETED' },
    {
      ink: mapOpenInk,
      glyph: 'glyph-more',
      strokeW: 2,
      outerR: 23,
      shadow: 1,
      readState: 'COMPLETED',
      revival: 'alive',
    },
  ],
  [
    'without geology',
    barren,
    {},
    {
      ink: eras.UNKNOWN.ink,
      stratum: 0,
      discR: 18,
      discInk: mapMarkerHalo,
      strokeW: 3,
      strokeInk: eras.UNKNOWN.ink,
      outerR: 21,
      shadow: 1,
      glyph: '',
    },
  ],
  [
    'selected and a goal',
    {},
    { selected: true, goal: true },
    { sel: 1, goal: 0, strokeW: 3, strokeInk: action, outerR: 24 },
  ],
  [
    'a goal that is completed',
    {},
    { goal: true, readState: 'COMPLETED' },
    { sel: 0, goal: 1, strokeW: 3, strokeInk: action, outerR: 24 },
  ],
  ['an area from afar', { placement: 'TERRAIN' as const }, {}, { area: 0 }],
  ['an area near by', { placement: 'TERRAIN' as const }, { drawAsField: true }, { area: 1 }],
  ['a point near by', {}, { drawAsField: true }, { area: 0 }],
  [
    'on the shore, first found by the player',
    {
      reading: testReading('OPEN', { tidal: true }),
      firstFinder: { state: 'me', month: null, showYear: false, mapFlag: true } as const,
    },
    {},
    { tidal: 1, flag: 1 },
  ],
] as const)('a point %s', (_name, rest, look, expected) => {
  expect(mapReadoutProperties(testPoint('a', rest), { ...view, ...look })).toMatchObject(expected);
});

it.each([
  ['a key in any case', { epochKey: 'jurassic' }, 'JURASSIC'],
  [
    'the older of two equal shares',
    { epochKey: null, epochTopMa: 140, epochBottomMa: 150 },
    'JURASSIC',
  ],
  ['swapped bounds', { epochKey: 'Tithonian', epochTopMa: 160, epochBottomMa: 150 }, 'JURASSIC'],
  ['one bound', { epochKey: null, epochTopMa: null }, 'UNKNOWN'],
  ['no geology', { hasGeology: false }, 'UNKNOWN'],
] as const)('takes the era of a point from %s', (_name, paleo, expected) => {
  expect(readoutEra(testPaleo(paleo))).toBe(eras[expected]);
});

it('takes the more advanced of two readings, and the stored one if they are equal', () => {
  const [unread, open, done] = [
    testReading('NOT_STARTED'),
    testReading('OPEN'),
    testReading('COMPLETED'),
  ];
  const remembered = testReading('OPEN');
  expect(mergeReading(open, remembered)).toBe(remembered);
  expect(mergeReading(done, remembered)).toBe(done);
  expect(mergeReading(unread, remembered)).toBe(remembered);
  expect(mergeReading(null, remembered)).toBe(remembered);
  expect(mergeReading(open, undefined)).toBe(open);
  expect(readoutState(testPoint('a'), undefined)).toBe('NOT_STARTED');
  expect(readoutState(testPoint('a', { reading: open }), done)).toBe('COMPLETED');
});

it('leaves space for the rings around a sign', () => {
  expect([scrimOuterEdge(false, false), scrimOuterEdge(false, true)]).toEqual([23, 24]);
  expect(scrimOuterEdge(true, true)).toBe(27);
  expect([areaBandOuterEdge(false, false), areaBandOuterEdge(false, true)]).toEqual([3, 4]);
  expect(areaBandOuterEdge(true, false)).toBe(8.25);
});
