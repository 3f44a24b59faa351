import {
  classifyEnteredCode,
  formatGiftCode,
  inviteCodeFromReferrer,
  inviteCodeFromUrl,
  referrerParams,
  safeDecode,
} from './codeKinds';

test.each([
  ['https://host/i/abc-def?x=1#y', 'ABCDEF'],
  ['https://host/I/ABC%2DDEF', 'ABCDEF'],
  ['scanner://i/ABC123', 'ABC123'],
  ['i/abc123', 'ABC123'],
  ['host/i/abc123', 'ABC123'],
  ['https://host/i/', null],
  ['https://host/g/ABCD2345', null],
  ['https://host/i/zz/i/ABC123', null],
  [7, null],
])('finds the invite code of link %j: %s', (link, code) => {
  expect(inviteCodeFromUrl(link)).toBe(code);
});

const link = encodeURIComponent('https://host/i/ABC123');
test.each([
  ['utm_source=store&invite=abc123', 'ABC123'],
  ['?INVITE=abc-123', 'ABC123'],
  ['invite%3Dabc123', 'ABC123'],
  ['invite%253Dabc123', 'ABC123'],
  [`invite=${link}`, 'ABC123'],
  [`invite=bad&other=${link}`, null],
  [`utm_source=store&other=${link}`, 'ABC123'],
  ['invite=abc123&invite=xyz789', 'ABC123'],
  ['https://host/i/ABC123', 'ABC123'],
  ['  ', null],
])('finds the invite code of referrer %j: %s', (referrer, code) => {
  expect(inviteCodeFromReferrer(referrer)).toBe(code);
});

test('skips parameters without a name, and keeps broken escapes', () => {
  expect([...referrerParams('a=1&a=2&=3&b&c=%ZZ')]).toEqual([
    ['a', '1'],
    ['c', '%ZZ'],
  ]);
  expect([safeDecode('a+b%20c'), safeDecode('a+%E0')]).toEqual(['a b c', 'a+%E0']);
});

test.each([
  ['abc-def', 'invite', 'ABCDEF'],
  ['abcd-2345', 'gift', 'ABCD2345'],
  ['https://host/g/abcd2345', 'gift', 'ABCD2345'],
  ['host/i/abcdef', 'invite', 'ABCDEF'],
])('classifies typed %j as a %s code', (text, kind, code) => {
  expect(classifyEnteredCode(text)).toEqual({ kind, code });
});

test('formats a code in two halves', () => {
  expect([formatGiftCode('abcd2345'), formatGiftCode('hello')]).toEqual(['ABCD-2345', 'hello']);
});
