import type { FirstFinder, PointTraces } from '@/contract/mapPoints';
import { i18n } from '@/i18n/i18n';
import { firstFinderSheetLine, parseFirstMonth, sheetTailPieces } from './firstFinderLine';

const finder = (state: FirstFinder['state'], rest: Partial<FirstFinder> = {}): FirstFinder => ({
  state,
  month: null,
  showYear: false,
  mapFlag: false,
  ...rest,
});
const traces = (count: number, stepped = false): PointTraces => ({ count, stepped });
const november = { month: '2025-11' };

/** The line with its count, the tail on a line of its own, and the label. "⚑" is the flag icon. */
function drawn(first: FirstFinder | null, seen: PointTraces | null, lang = 'en') {
  const line = firstFinderSheetLine(i18n.getFixedT(lang), first, seen);
  if (!line) return null;
  const join = (pieces: (string | null | undefined)[]) => pieces.filter(Boolean).join(' ');
  const tail = (own: boolean) => {
    const pieces = sheetTailPieces(line, own);
    return join([pieces?.sep, line.flag ? '⚑' : null, pieces?.text]);
  };
  return [join([line.count, tail(false)]), tail(true), line.label];
}

it.each<[string, FirstFinder | null, PointTraces | null, string[] | null]>([
  ['no data', null, traces(3), null],
  ['no traces', finder('me'), null, null],
  [
    'nobody yet',
    finder('none'),
    traces(0),
    ['No one has been here yet', 'No one has been here yet', 'No one has been here yet'],
  ],
  [
    'the player, once',
    finder('me'),
    traces(1),
    ['⚑ You were first here', '⚑ You were first here', 'You were first here'],
  ],
  [
    'the player, then others',
    finder('me'),
    traces(4),
    [
      'Scans here: 4 · ⚑ you were first here',
      '⚑ you were first here',
      'Scans here: 4 · you were first here',
    ],
  ],
  [
    'the player, and about one scan',
    finder('me'),
    traces(1, true),
    [
      'Scans here: 1 or more · ⚑ you were first here',
      '⚑ you were first here',
      'Scans here: 1 or more · you were first here',
    ],
  ],
  [
    'another player, this year',
    finder('other', november),
    traces(4),
    [
      'Scans here: 4 · first scan in November',
      'first scan in November',
      'Scans here: 4 · first scan in November',
    ],
  ],
  [
    'another player, in an earlier year',
    finder('other', { ...november, showYear: true }),
    traces(10, true),
    [
      'Scans here: 10 or more · first scan in November 2025',
      'first scan in November 2025',
      'Scans here: 10 or more · first scan in November 2025',
    ],
  ],
  [
    'another player, in an invalid month',
    finder('other', { month: '2025-13' }),
    traces(4),
    ['Scans here: 4', '', 'Scans here: 4'],
  ],
  ['an unknown state', finder('unknown'), traces(4), ['Scans here: 4', '', 'Scans here: 4']],
])('describes the first finder: %s', (_name, first, seen, expected) => {
  expect(drawn(first, seen)).toEqual(expected);
});

it('is translated into Russian', () => {
  expect(drawn(finder('other', { ...november, showYear: true }), traces(4), 'ru')?.[0]).toBe(
    'Сканов здесь: 4 · первый скан в ноябре 2025 года',
  );
});

it('accepts a translation with the count at the end', () => {
  const t = (key: string, params: Record<string, unknown> = {}) =>
    key === 'firstFinder.sheet.mineWith' ? `You, ${params.count}` : `${params.n} scans`;
  expect(firstFinderSheetLine(t, finder('me'), traces(4))).toEqual({
    count: 'You, 4 scans',
    tail: null,
    flag: true,
    label: 'You, 4 scans',
  });
});

it.each([
  ['2025-11', { month: 11, year: 2025 }],
  ['2025-1', null],
  ['2025-00', null],
  ['2025-13', null],
  ['2025-11-02', null],
  [null, null],
])('parses the month %s', (text, expected) => {
  expect(parseFirstMonth(text)).toEqual(expected);
});
