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
  ['the network', fix({ source: 'ip', accuracyM: null }), false],
  ['the edge of trust', fix({ accuracyM: 75 }), true],
  ['beyond it', fix({ accuracyM: 75.4 }), false],
  ['an unknown accuracy', fix({ accuracyM: null }), true],
  ['the last known place', fix({ source: 'lastKnown' }), true],
])('%s: trusted or not', (_name, meta, expected) => {
  expect(isFixTrustworthy(meta)).toBe(expected);
});

it.each([
  ['no fix', null, {}],
  ['a fake one', fix({ accuracyM: 12.6, mocked: true }), { accuracyM: 13, mocked: true }],
  ['an unknown accuracy', fix({ accuracyM: null }), {}],
  ['a true one', fix({ accuracyM: 4.2 }), { accuracyM: 4 }],
])('%s: told to the server', (_name, meta, expected) => {
  expect(fixSignals(meta)).toEqual(expected);
});
