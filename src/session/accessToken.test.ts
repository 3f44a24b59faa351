import {
  isAccessTokenExpired,
  readAccessTokenExpiryMs,
  readRotatedAccessToken,
  subjectOf,
} from './accessToken';

const token = (payload: string) => `h.${Buffer.from(payload).toString('base64url')}.s`;
const now = 1_700_000_000_000;
const expiring = (inSec: number) => token(`{"sub":"ыя>?","exp": ${now / 1000 + inSec}}`);

test.each([
  ['a token', token('{"exp":1700000000}'), 1_700_000_000_000],
  ['no expiry', token('{"iat":1700000000}'), null],
  ['two parts', 'h.e30', null],
  ['an empty part', 'h.e30.', null],
  ['no base64', 'h.{"exp":17}.s', null],
  ['too many digits', token('{"exp":1234567890123456}'), null],
])('reads the expiry time of %s', (_, text, expected) => {
  expect(readAccessTokenExpiryMs(text)).toBe(expected);
});

test.each([
  ['a text', token('{"sub":"anna"}'), 'anna'],
  ['a number', token('{"sub":42}'), '42'],
  ['empty', token('{"sub":""}'), null],
])('reads a player id that is %s', (_, text, expected) => {
  expect(subjectOf(text)).toBe(expected);
});

test('treats a token as expired a minute early, but never one without an expiry time', () => {
  expect(isAccessTokenExpired(expiring(60), now)).toBe(true);
  expect(isAccessTokenExpired(expiring(61), now)).toBe(false);
  expect(isAccessTokenExpired('opaque', now)).toBe(false);
});

test('accepts a renewed token only if it is new, well-formed and valid for a while', () => {
  const fresh = expiring(3600);
  const read = (value: string | null, current: string | null, lifetime?: string) =>
    readRotatedAccessToken((name) => (name === 'x-access-token' ? value : lifetime), current, now);
  expect(read(` ${fresh} `, 'old', '3600')).toEqual({ token: fresh, expiresInSec: 3600 });
  expect(read(fresh, null, '-1')).toEqual({ token: fresh, expiresInSec: null });
  for (const refused of [fresh, expiring(30), 'a.b', '', null])
    expect(read(refused, fresh)).toBeNull();
});
