import type { LowTide } from '@/contract/mapPoints';
import { i18n } from '@/i18n/i18n';
import { halfHourIso, lowTideReadout, readoutSegments, refreshText } from './lowTideReadout';

/** A time on this day in the phone's time zone. */
const at = (hour: number, minute = 0, second = 0, day = 12) =>
  new Date(2026, 4, day, hour, minute, second).toISOString();
const now = Date.parse(at(9));

const tide = (rest: Partial<LowTide>): LowTide => ({
  openNow: true,
  dropM: 1.24,
  lowWaterAt: at(10, 44),
  turnAt: null,
  readingPending: true,
  ...rest,
});

function said(given: LowTide | null, depleted = false, lang = 'en'): string | null {
  const t = i18n.getFixedT(lang);
  const readout = lowTideReadout(given, depleted, lang, now);
  if (!readout) return null;
  if ('sentence' in readout) {
    const pieces = readoutSegments(t, readout.sentence);
    return pieces.map(({ text, measured }) => (measured ? `[${text}]` : text)).join('');
  }
  const value = readout.readout && refreshText(t, readout.readout);
  return [t(readout.labelKey), value].filter(Boolean).join(' = ');
}

const open = (time: string) =>
  `The water has pulled back [1.2 m] (lowest around [${time}]). You can scan once more.`;
const closed = { openNow: false, lowWaterAt: null, dropM: null, turnAt: at(16, 20) };

it.each<[string, LowTide | null, string | null]>([
  ['away from the sea', null, null],
  ['open, scan to be made', tide({}), open('10:30')],
  ['open, rounded up into the next hour', tide({ lowWaterAt: at(10, 46) }), open('11:00')],
  ['open, lowest tomorrow', tide({ lowWaterAt: at(4, 0, 0, 13) }), 'Low-tide scan = 1.2 m'],
  ['open, scan made', tide({ readingPending: false }), 'Low-tide scan = 1.2 m'],
  ['open, nothing measured', tide({ dropM: null }), 'Low-tide scan'],
  [
    'closed, scan to be made',
    tide(closed),
    'A low-tide scan is waiting — the water pulls back around [16:20].',
  ],
  [
    'closed, scan made',
    tide({ ...closed, readingPending: false }),
    'Low-tide scan done — next low tide around [16:20].',
  ],
  ['closed until another day', tide({ ...closed, turnAt: at(3, 0, 0, 13) }), 'Low-tide scan'],
])('%s', (_name, given, expected) => {
  expect(said(given)).toBe(expected);
});

it('shows only that a depleted point is completed, whatever the tide', () => {
  expect(said(tide({}), true)).toBe('Point fully read, the low-tide scan included.');
  expect(said(null, true)).toBeNull();
});

it('uses a decimal comma in Russian', () => {
  expect(said(tide({}), false, 'ru')).toContain('на [1,2 м] (ниже всего около [10:30])');
});

it.each([
  [at(10, 14, 59), at(10)],
  [at(10, 15), at(10, 30)],
  [at(10, 45), at(11)],
  [at(23, 50), at(0, 0, 0, 13)],
  ['soon', null],
  [null, null],
])('rounds %s to the half hour %s', (iso, expected) => {
  expect(halfHourIso(iso)).toBe(expected);
});
