import { mergeRowsById, withLeavingRows } from './listRows';

const idOf = ([id = '']: string) => id;

it.each([
  {
    shown: ['a1', 'b1', 'c1'],
    fresh: ['c2', 'a2'],
    going: 'b',
    sorted: 'c2 b1 a2',
    kept: 'a2 b1 c2',
  },
  { shown: ['a1', 'b1', 'c1'], fresh: ['c2', 'a2'], going: '', sorted: 'c2 a2', kept: 'a2 c2' },
  { shown: ['a1', 'b1'], fresh: ['d1', 'a1'], going: 'ab', sorted: 'd1 b1 a1', kept: 'a1 b1 d1' },
  { shown: ['a1', 'b1', 'c1'], fresh: [], going: 'bc', sorted: 'b1 c1', kept: 'b1 c1' },
])('keeps rows that are fading out in place: %j', ({ shown, fresh, going, sorted, kept }) => {
  const leaving = new Set(going);
  expect(withLeavingRows(shown, fresh, leaving, idOf).join(' ')).toBe(sorted);
  expect(mergeRowsById(shown, fresh, leaving, idOf).join(' ')).toBe(kept);
});
