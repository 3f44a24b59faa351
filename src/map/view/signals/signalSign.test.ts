import { eras } from '@/cards/eras';
import { testPaleo, testPoint } from '@/points/testPoint';
import { duration } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { mapReadoutProperties } from '../../explore/pointSign';
import {
  isStrongSignalSign,
  type SignalEntry,
  signalAppearAt,
  signalFrame,
  signalPulseAt,
  signalRings,
  signalSignProperties,
} from './signalSign';
import { signalsBehind } from './signalsBehind';

const signal = {
  id: 's',
  promise: 'realFind',
  albumKey: null,
  albumName: null,
  volume: null,
} as const;
const view = { readState: 'NOT_STARTED', selected: false, goal: false, drawAsField: true } as const;

const propsOf = (rest: Parameters<typeof testPoint>[1] = {}, selected = false) => {
  const point = testPoint('p', { signal, ...rest });
  return signalSignProperties(point, mapReadoutProperties(point, { ...view, selected }));
};

const entry = (rest: Partial<SignalEntry> = {}): SignalEntry => ({
  signalId: 's',
  pointId: 'p',
  lng: 37.6,
  lat: 55.75,
  props: propsOf(),
  appearAt: null,
  phaseMs: 0,
  pulseFrom: 0,
  leaveAt: null,
  ...rest,
});
const shapeAt = (now: number | null, rest: Partial<SignalEntry>) =>
  signalFrame([entry(rest)], now).features[0]?.properties;

it('draws a point as a signal until it is completely read', () => {
  const point = testPoint('p', { signal });
  expect(isStrongSignalSign(point, 'OPEN')).toBe(true);
  expect(isStrongSignalSign(point, 'COMPLETED')).toBe(false);
  expect(isStrongSignalSign(testPoint('p'), 'OPEN')).toBe(false);
});

it('always shows the era, whatever other properties the point has', () => {
  const first = { state: 'me', month: null, showYear: false, mapFlag: true } as const;
  expect(propsOf({ placement: 'TERRAIN', firstFinder: first })).toMatchObject({
    ...{ sig: 1, area: 0, flag: 0, gift: 0 },
    ...{ discR: 27, strokeW: 2, outerR: 29, ink: eras.JURASSIC.ink, glyph: 'glyph-radio' },
  });
  expect(propsOf({ signal: { ...signal, gift: true } }, true)).toMatchObject({
    ...{ gift: 1, strokeW: 3, outerR: 30, strokeInk: colors.action },
  });
  expect(propsOf({ paleo: testPaleo({ hasGeology: false }) })).toMatchObject({
    ...{ glyph: 'glyph-radio-dim', ink: colors.textMuted, discInk: colors.surfaceHigh },
  });
});

it.each([
  ['before it starts', -0.1, 0, 0],
  ['half way to its largest', 0.3, 31 * 0.875, 0.5],
  ['at its largest', 0.6, 31, 1],
  ['at the end', 1, 27, 1],
])('pops in: %s', (_, t, discR, glyphOp) => {
  const shape = signalAppearAt(t);
  expect(shape.discR).toBeCloseTo(discR);
  expect(shape.glyphOp).toBeCloseTo(glyphOp);
});

it.each([
  ['not before its first pulse', 900, { pulseFrom: 1000, phaseMs: 0 }, null],
  ['starts at the edge', 2500, { pulseFrom: 0, phaseMs: 100 }, { r: 29, op: 0.85 }],
  ['runs outward and fades', 800, { pulseFrom: 0, phaseMs: 0 }, { r: 46.5, op: 0.10625 }],
  ['rests for the last third', 1600, { pulseFrom: 0, phaseMs: 0 }, null],
  ['also before its phase', 100, { pulseFrom: 0, phaseMs: 1700 }, { r: 46.5, op: 0.10625 }],
])('pulses: %s', (_, now, times, ring) => {
  const pulse = signalPulseAt(times, 29, now);
  if (!ring) return expect(pulse).toBeNull();
  expect(pulse?.r).toBeCloseTo(ring.r);
  expect(pulse?.op).toBeCloseTo(ring.op);
});

it('keeps the ring in proportion while a sign grows or shrinks', () => {
  expect(shapeAt(1000, { appearAt: 1010 })).toMatchObject({ discR: 0, strokeW: 0, outerR: 0 });
  const leaving = shapeAt(1000 + duration.base / 2, { leaveAt: 1000 });
  expect(leaving).toMatchObject({ glyphOp: 0.5, discOp: 1 });
  expect(leaving?.strokeW).toBeCloseTo(2 * ((leaving?.discR ?? 0) / 27));
  expect(shapeAt(1000 + duration.base, { leaveAt: 1000 })).toBeUndefined();
});

it('shows full-size signs with a static ring if motion is reduced', () => {
  expect(shapeAt(null, { appearAt: 5000 })).toMatchObject({ discR: 27, glyphOp: 1, outerR: 29 });
  expect(shapeAt(null, { leaveAt: 5000 })).toBeUndefined();
  const still = signalRings([entry(), entry({ leaveAt: 1 })], 'still');
  expect(still.features.map(({ properties }) => properties)).toEqual([
    { ink: eras.JURASSIC.ink, r: 37, op: 0.5 },
  ]);
});

it('puts one of two overlapping signs behind the other, but never the selected one', () => {
  const heap = (sel: 0 | 1) => [
    entry({ signalId: 'a', props: { ...entry().props, sel } }),
    entry({ signalId: 'b', lng: 37.601 }),
  ];
  const behind = (zoom: number, sel: 0 | 1 = 0) => [...signalsBehind(heap(sel), zoom)];
  expect(behind(10)).toEqual(['a']);
  expect(behind(10, 1)).toEqual(['b']);
  expect(behind(16)).toEqual([]);
  const frame = signalFrame(heap(0), null, new Set(['a']));
  expect(frame.features.map(({ properties: { behind, glyphOp } }) => [behind, glyphOp])).toEqual([
    [1, 0],
    [0, 1],
  ]);
});

it('hides only the direct neighbours in a chain of overlapping signs', () => {
  const chain = ['a', 'b', 'c'].map((signalId, i) => entry({ signalId, lng: i / 100 }));
  expect([...signalsBehind(chain, 11)]).toEqual(['b']);
});
