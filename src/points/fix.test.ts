import { type FixMeta, fixSignals, isFixTrustworthy } from './fix';

const fix = (rest: Partial<FixMeta> = {}): FixMeta => ({
  source: 'gps',
  accuracyM: 10,
  mocked: false,
  headingDeg: null,
  ...rest,
});

it.each([
  ['no fix', null, false],
  ['an IP-based position', fix({ source: 'ip', accuracyM: null }), false],
  ['the lowest accepted accuracy', fix({ accuracyM: 75 }), true],
  ['a lower accuracy', fix({ accuracyM: 75.4 }), false],
  ['an unknown accuracy', fix({ accuracyM: null }), true],
  ['the cached position', fix({ source: 'lastKnown' }), true],
])('decides whether a position can be used to scan: %s', (_name, meta, expected) => {
  expect(isFixTrustworthy(meta)).toBe(expected);
});

it.each([
  ['no fix', null, {}],
  ['a mocked position', fix({ accuracyM: 12.6, mocked: true }), { accuracyM: 13, mocked: true }],
  ['an unknown accuracy', fix({ accuracyM: null }), {}],
  ['a GPS position', fix({ accuracyM: 4.2 }), { accuracyM: 4 }],
])("sends the position's quality to the server: %s", (_name, meta, expected) => {
  expect(fixSignals(meta)).toEqual(expected);
});
