import { normalizeCode } from './codeKinds';

test.each([
  [' abc-def ', 'ABCDEF'],
  ['ABC–DEF', 'ABCDEF'],
  ['ab c·de_f', 'ABCDEF'],
  ['AB.CD.EF', 'ABCDEF'],
  ['ABCDEFG', null],
  ['ABCDE', null],
  ['ABCDÉF', null],
  ['ABCDß', null],
  [123456, null],
])('normalizes the invite code in %j to %s', (text, code) =>
  expect(normalizeCode(text, 6)).toBe(code),
);
