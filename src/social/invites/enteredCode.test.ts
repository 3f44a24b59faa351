import { cleanInput } from './enteredCode';

test.each([
  ['abc', 'ABC'],
  ['abc d', 'ABC-D'],
  ['abc-def-g', 'ABCD-EFG'],
  ['abcd efgh ij', 'ABCD-EFGH'],
  ['https://host/g/abcd2345?x=1', 'ABCD-2345'],
  ['host/i/abcdef', 'ABC-DEF'],
  ['Open it in the game:\nhttps://host/g/abcd2345\nI am Ann', 'ABCD-2345'],
  ['к7м-4рх', 'K7M-4PX'],
  ['люб', ''],
])('shows the entered text %j as %s', (text, shown) => {
  expect(cleanInput(text)).toBe(shown);
});
