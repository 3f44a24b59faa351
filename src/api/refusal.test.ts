import type { HttpAnswer } from './exchange';
import { readLoginRequired, readRefusal } from './refusal';

const refusal = (status: number, body: unknown, headers: Record<string, string> = {}) => {
  const text = typeof body === 'string' ? body : JSON.stringify(body);
  const answer: HttpAnswer = { status, statusText: 'Refused', headers: new Headers(headers), text };
  return readRefusal(answer, 'https://game/v1/x', 'https://game');
};

test.each([
  ['the words of the server', refusal(409, { error: 'E', message: 'No.' }), 'No.', 'E'],
  ['the body without words', refusal(409, { error: 'E' }), '{"error":"E"}', 'E'],
  ['a body that is no JSON', refusal(502, '<html>'), '<html>', null],
  ['no body', refusal(502, ''), 'Refused', null],
  [
    'what was wrong with the request',
    refusal(400, { error: 'BAD_BODY', details: { lat: 'missing' } }),
    'Запрос отклонён (400): {"lat":"missing"}',
    'BAD_BODY',
  ],
  [
    'a 404 that means something',
    refusal(404, { error: 'NO_CARD' }),
    '{"error":"NO_CARD"}',
    'NO_CARD',
  ],
])('the message is %s', (_, error, message, code) => {
  expect(error).toMatchObject({ message, code });
});

test('a 404 without a code comes from some other server', () => {
  expect(refusal(404, 'Not found').message).toMatch(/^HTTP 404 по адресу https:\/\/game\/v1\/x\. /);
});

test('the time to wait comes from the body, else from the header in seconds', () => {
  const header = { 'retry-after': '30' };
  expect(refusal(429, { retryAfterSec: 5 }, header).num('retryAfterSec')).toBe(5);
  expect(refusal(429, 'slow down', header).body).toEqual({ retryAfterSec: 30 });
  const date = { 'retry-after': 'Wed, 21 Oct 2026 07:28:00 GMT' };
  expect(refusal(429, {}, date).num('retryAfterSec')).toBeNull();
});

test.each([
  [
    { action: 'openStone', stoneId: 's1' },
    { action: 'openStone', params: { stoneId: 's1' } },
  ],
  [{ stoneId: 's1' }, null],
  [['openStone'], null],
  [undefined, null],
])('the action to repeat after signing in: %j', (retry, expected) => {
  const { body } = refusal(403, { error: 'LOGIN_REQUIRED', retry });
  expect(readLoginRequired(403, body)).toEqual({ retry: expected });
  expect(readLoginRequired(401, body)).toBeNull();
});
