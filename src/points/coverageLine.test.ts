import { type ScanCoverage, scanCoverage } from '@/contract/mapPoints';
import { i18n } from '@/i18n/i18n';
import { coverageDirectionKey, coverageLine } from './coverageLine';

const coverage = (rest: Partial<ScanCoverage>): ScanCoverage => ({
  step: null,
  reason: null,
  nearKm: null,
  bearingDeg: null,
  rock: null,
  unitName: null,
  source: null,
  ...rest,
});
const near = { step: 'NEAR_LAYER', nearKm: 5 };
const said = (given: Partial<ScanCoverage> | null, lang = 'en') =>
  coverageLine(i18n.getFixedT(lang), given && scanCoverage.read(coverage(given)), lang);

it.each<[string, Partial<ScanCoverage> | null, string | null]>([
  ['no coverage data', null, null],
  ['a good map', {}, null],
  ['a blank map', { reason: 'EMPTY' }, 'The map is blank here'],
  [
    'no age, a layer nearby',
    { ...near, reason: 'NO_AGE', nearKm: 2.34, bearingDeg: 350 },
    'The map gives no age for this layer\nLayer nearby · 2.3 km to the north',
  ],
  ['a layer somewhere nearby', near, 'Layer nearby · 5 km'],
  ['a layer right here', { ...near, nearKm: 0.04 }, 'Layer nearby · 0.1 km'],
  ['a layer at an unknown distance', { ...near, nearKm: null }, null],
  ['a layer at an invalid distance', { ...near, nearKm: Number.NaN }, null],
  ['an unknown step', { step: 'WIDER', reason: 'EMPTY', nearKm: 5 }, null],
  [
    'rock without fossils, whatever the step',
    { step: 'WIDER', reason: 'FOSSIL_FREE', rock: 'PLUTONIC' },
    'Under you: magma that cooled deep underground. This kind of rock never holds fossils.',
  ],
  ['rock of an unknown kind', { reason: 'FOSSIL_FREE' }, null],
  ['rock of a kind without a name', { reason: 'FOSSIL_FREE', rock: 'GLASS' as never }, null],
])('%s', (_name, given, expected) => {
  expect(said(given)).toBe(expected);
});

it('writes a decimal comma in Russian', () => {
  expect(said({ ...near, nearKm: 2.34, bearingDeg: 90 }, 'ru')).toBe(
    'Слой рядом · 2,3 км к востоку',
  );
});

it.each([
  [0, 'N'],
  [22.4, 'N'],
  [22.5, 'NE'],
  [337.5, 'N'],
  [405, 'NE'],
  [-90, 'W'],
  [-765, 'NW'],
])('converts a bearing of %d degrees to %s', (bearing, direction) => {
  expect(coverageDirectionKey(bearing)).toBe(`coverage.direction.${direction}`);
});
