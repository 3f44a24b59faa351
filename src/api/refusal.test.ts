import type { HttpResponse } from './fetchWithTimeout';
import { readLoginRequired, toApiError } from './refusal';

const refusal = (status: number, body: unknown, headers: Record<string, string> = {}) => {
  const text = typeof body === 'string' ? body : JSON.stringify(body);
  const answer: HttpResponse = {
    status,
    statusText: 'Refused',
    headers: new Headers(headers),
    text,
  };
  return toApiError(answer, 'https://game/v1/x', 'https://game');
};

test.each([
  ['the message of the server', refusal(409, { error: 'E', message: 'No.' }), 'No.', 'E'],
  ['the body if it has no message', refusal(409, { error: 'E' }), '{"error":"E"}', 'E'],
  ['a body that is not JSON', refusal(502, '<html>'), '<html>', null],
  ['the status text if there is no body', refusal(502, ''), 'Refused', null],
  [
    'the details of a bad request',
    refusal(400, { error: 'BAD_BODY', details: { lat: 'missing' } }),
    'Запрос отклонён (400): {"lat":"missing"}',
    'BAD_BODY',
  ],
  [
    'the body of a 404 with a code',
    refusal(404, { error: 'NO_CARD' }),
    '{"error":"NO_CARD"}',
    'NO_CARD',
  ],
])('uses %s as the error message', (_, error, message, code) => {
  expect(error).toMatchObject({ message, code });
});

test('explains that a 404 without a code comes from another server', () => {
  expect(refusal(404, 'Not found').message).toMatch(/^HTTP 404 по адресу https:\/\/game\/v1\/x\. /);
});

test('reads the time to wait from the body, else from the header in seconds', () => {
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
])('reads the action to repeat after signing in from %j', (retry, expected) => {
  const { body } = refusal(403, { error: 'LOGIN_REQUIRED', retry });
  expect(readLoginRequired(403, body)).toEqual({ retry: expected });
  expect(readLoginRequired(401, body)).toBeNull();
});
