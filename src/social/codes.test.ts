import { referrerParams, safeDecode } from './codeRules';
import { classifyEnteredCode, formatGiftCode, giftCodeFromUrl } from './gifts/giftCodes';
import {
  formatInviteCode,
  inviteCodeFromReferrer,
  inviteCodeFromUrl,
  normalizeInviteCode,
} from './trades/inviteCodes';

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
])('the invite code in %j is %s', (text, code) => expect(normalizeInviteCode(text)).toBe(code));

test('codes are shown in halves, other texts as they are', () => {
  expect([formatInviteCode('abc def'), formatGiftCode('abcd2345'), formatGiftCode('word')]).toEqual(
    ['ABC-DEF', 'ABCD-2345', 'word'],
  );
});

test.each([
  ['https://game.example/i/abc-def?x=1#y', 'ABCDEF'],
  ['https://game.example/I/ABC%2DDEF', 'ABCDEF'],
  ['game://i/ABC123', 'ABC123'],
  ['i/abc123', 'ABC123'],
  ['game.example/i/abc123', 'ABC123'],
  ['https://game.example/i/', null],
  ['https://game.example/g/ABCD2345', null],
  ['https://game.example/i/zz/i/ABC123', null],
])('the invite link %s holds %s', (link, code) => expect(inviteCodeFromUrl(link)).toBe(code));

test.each([
  ['utm_source=store&invite=abc123', 'ABC123'],
  ['?INVITE=abc123&invite=xyz789', 'ABC123'],
  ['invite%3Dabc123', 'ABC123'],
  ['invite%253Dabc123', 'ABC123'],
  ['invite=https%3A%2F%2Fgame.example%2Fi%2FABC123', 'ABC123'],
  ['invite=bad&link=https%3A%2F%2Fgame.example%2Fi%2FABC123', null],
  ['link=https%3A%2F%2Fgame.example%2Fi%2FABC123', 'ABC123'],
  ['https://game.example/i/ABC123', 'ABC123'],
  [' ', null],
  [null, null],
])('the referrer %j holds %s', (text, code) => expect(inviteCodeFromReferrer(text)).toBe(code));

test('broken escapes and repeated parameters cost nothing else', () => {
  expect([safeDecode('a+b%20c'), safeDecode('a+%E0')]).toEqual(['a b c', 'a+%E0']);
  expect([...referrerParams('a=1&a=2&=3&b&c=%ZZ')]).toEqual([
    ['a', '1'],
    ['c', '%ZZ'],
  ]);
});

test.each([
  ['abc-def', { kind: 'invite', code: 'ABCDEF' }],
  ['abcd-2345', { kind: 'gift', code: 'ABCD2345' }],
  ['https://game.example/i/abc123', { kind: 'invite', code: 'ABC123' }],
  ['https://game.example/i/abc123/g/abcd2345', { kind: 'gift', code: 'ABCD2345' }],
  ['hello', null],
])('a player who enters %s means %j', (text, expected) => {
  expect(classifyEnteredCode(text)).toEqual(expected);
});

test('a gift link must hold a code right behind its mark', () => {
  expect(giftCodeFromUrl('game://g/ABCD2345')).toBe('ABCD2345');
  expect(giftCodeFromUrl('https://game.example/g/BAD/g/ABCD2345')).toBeNull();
});
