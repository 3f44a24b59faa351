/*
 * Checks the duration texts in three steps: which message a number of seconds selects, how that
 * message reads in English and Russian, and how the time left until a moment is worded. The
 * translators are shared by the later tables. One of them has no texts at all, so the same
 * expected English string also proves the built-in fallback of each message.
 */
import { formatRelative, formatSeconds, secondsMessage } from './durations';
import { i18n } from './i18n';

const english = i18n.getFixedT('en');
const russian = i18n.getFixedT('ru');
/**
 * Returns the key it is given, as a lookup without a matching entry would, so the expected text
 * can only come from the message's fallback.
 */
const noDictionary = (key: string) => key;
/**
 * A fixed present moment keeps the results independent of the clock of the machine that runs the
 * tests.
 */
const NOW = Date.parse('2031-05-04T12:00:00Z');

it.each([
  [-20, 'time.sec', { value: 0 }],
  [0, 'time.sec', { value: 0 }],
  [59.4, 'time.sec', { value: 59 }],
  [59.5, 'time.min', { value: 1 }],
  [119, 'time.min', { value: 1 }],
  [3599, 'time.min', { value: 59 }],
  [3600, 'time.hour', { value: 1 }],
  [3660, 'time.hourMin', { hour: 1, min: 1 }],
  [86400, 'time.hour', { value: 24 }],
])('formats %d seconds as %s %j', (seconds, key, params) => {
  // Matches key and params only; the fallback text is left to the next table.
  expect(secondsMessage(seconds)).toMatchObject({ key, params });
});

// 8100 seconds is 135 minutes, which splits into 2 hours and a remainder of 15.
it.each([
  [45, '45 s', '45 с'],
  [300, '5 min', '5 мин'],
  [7200, '2 h', '2 ч'],
  [8100, '2 h 15 min', '2 ч 15 мин'],
])('formats %d seconds as "%s", also without a dictionary', (seconds, en, ru) => {
  expect(formatSeconds(english, seconds)).toBe(en);
  expect(formatSeconds(noDictionary, seconds)).toBe(en);
  expect(formatSeconds(russian, seconds)).toBe(ru);
});

// Strings are moments compared with NOW, numbers are seconds already left. 14:15 at +02:00 is
// 12:15 UTC, 900 seconds after NOW, so 15 min; the spaces around it are trimmed. Zero and past
// moments give "now", whereas missing, unparseable or non-finite input gives no text.
it.each([
  ['2031-05-04T12:10:00Z', '10 min'],
  [' 2031-05-04T14:15:00+02:00 ', '15 min'],
  ['2031-05-04T12:00:00Z', 'now'],
  ['2030-01-01T00:00:00Z', 'now'],
  [90, '1 min'],
  [0, 'now'],
  [Number.NaN, ''],
  [Number.POSITIVE_INFINITY, ''],
  ['soon', ''],
  ['  ', ''],
  [null, ''],
  [undefined, ''],
])('formats the time until %p as "%s"', (when, text) => {
  // NOW replaces the Date.now() default of the third parameter.
  expect(formatRelative(english, when, NOW)).toBe(text);
  expect(formatRelative(noDictionary, when, NOW)).toBe(text);
});
