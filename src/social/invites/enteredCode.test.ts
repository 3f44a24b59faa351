import { cleanInput } from './enteredCode';

test.each([
  ['abc', 'ABC'],
  ['abc d', 'ABC-D'],
  ['abc-def-g', 'ABCD-EFG'],
  ['ABC-DEF g', 'ABCD-EFG'],
  ['abcd efgh ij', 'ABCD-EFGH'],
  ['https://host/g/abcd2345?x=1', 'ABCD-2345'],
  ['host/i/abcdef', 'ABC-DEF'],
  ['Open it in the game:\nhttps://host/g/abcd2345\nI am Ann', 'ABCD-2345'],
  ['Код друга: K7M-4PX', 'K7M-4PX'],
  ['Friend code: K7M-4PX', 'K7M-4PX'],
])('shows the entered text %j as %s', (text, shown) => {
  expect(cleanInput(text)).toBe(shown);
});
