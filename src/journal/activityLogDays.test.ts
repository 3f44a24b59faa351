import { runInThisContext } from 'node:vm';
import { formatDay, formatLogTime, groupActivityLogByDay } from './activityLogDays';

const opened = new Date(2026, 4, 2, 12, 0).getTime();
const at = (...date: [number, number, number, number?, number?]) => {
  const ms = new Date(...date).getTime();
  return { id: String(ms), at: ms, text: 'line' };
};
const lookup = (key: string) => key.replace('activityLog.', '');
afterEach(() => jest.restoreAllMocks());

test('adds a header for each calendar day', () => {
  const entries = [
    at(2026, 4, 3, 1),
    at(2026, 4, 2, 0, 1),
    at(2026, 4, 1, 23, 58),
    at(2026, 4, 1, 9),
    at(2026, 2, 7),
    at(2025, 11, 31),
  ];
  const headers = groupActivityLogByDay(entries, opened).map((item) =>
    item.kind === 'day' ? formatDay(item, lookup, 'en', opened) : '-',
  );
  expect(headers).toEqual([
    'May 3',
    '-',
    'today',
    '-',
    'yesterday',
    '-',
    '-',
    'March 7',
    '-',
    'December 31, 2025',
    '-',
  ]);
});

test('formats times as usual in the language', () => {
  const noon = at(2026, 4, 2, 12, 59).at;
  expect(formatLogTime(noon, 'en')).toMatch(/^12:59\sPM$/);
  expect(formatLogTime(noon, 'ru')).toBe('12:59');
});

test('shows the time zone of the phone after a journey, although `Date` keeps the earlier one', () => {
  const usualText = Date.prototype.toLocaleString;
  const { DateTimeFormat } = Intl;
  const inNewYork = { timeZone: 'America/New_York' };
  const evening = new Date('2026-05-03T02:30:00Z').getTime();
  jest.useFakeTimers({ now: new Date('2026-05-03T15:00:00Z') });
  jest.spyOn(Date.prototype, 'toLocaleString').mockImplementation(function (this: Date, locale) {
    return usualText.call(this, locale, inNewYork);
  });
  jest
    .spyOn(Intl, 'DateTimeFormat')
    .mockImplementation(
      (locale, options) => new DateTimeFormat(locale, { ...options, ...inNewYork }),
    );

  const entries = [{ id: 'find', at: evening, text: 'line' }];
  expect(groupActivityLogByDay(entries, Date.now())[0]).toMatchObject({ daysAgo: 1 });
  expect(formatLogTime(evening, 'ru')).toBe('22:30');
});

test('shows the same dates when `Date` notices the new time zone', () => {
  // Jest's own `process.env` is a copy, which does not change the time zone.
  const { env } = runInThisContext('process') as NodeJS.Process;
  const usualText = Date.prototype.toLocaleString;
  jest.useFakeTimers({ now: new Date('2026-05-09T15:00:00Z') });
  jest.spyOn(Date.prototype, 'toLocaleString').mockImplementation(function (this: Date, locale) {
    return usualText.call(this, locale, { timeZone: 'Asia/Tokyo' });
  });
  const entries = [{ id: 'find', at: Date.parse('2026-05-03T03:00:00Z'), text: 'line' }];
  const dayStartMs = Date.parse('2026-05-03T00:00:00+09:00');
  const { TZ } = env;
  try {
    for (const zone of ['UTC', 'Asia/Tokyo']) {
      env.TZ = zone;
      expect(groupActivityLogByDay(entries, Date.now())[0]).toMatchObject({ dayStartMs });
    }
  } finally {
    if (TZ === undefined) delete env.TZ;
    else env.TZ = TZ;
  }
});
