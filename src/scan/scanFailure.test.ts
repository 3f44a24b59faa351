import { ApiError, NetworkError } from '@/api/apiErrors';
import type { ApiErrorBody } from '@/contract/errorBody';
import { i18n } from '@/i18n/i18n';
import {
  classifyScanError,
  localizeScanFailure,
  type ScanFailure,
  scanFailureTone,
} from './scanFailure';

const refused = (status: number, code: string | null, body: ApiErrorBody = {}) =>
  new ApiError('refused', status, code, body);

it.each<[string, unknown, ScanFailure['code'], 'fault' | 'plain', 'retried' | 'kept' | 'over']>([
  ['no response', new NetworkError('', ''), 'NETWORK', 'fault', 'retried'],
  ['an unreadable response', new SyntaxError('json'), 'UNKNOWN', 'fault', 'kept'],
  ['not even an error', 'text', 'UNKNOWN', 'fault', 'kept'],
  [
    'a known code, whatever the status',
    refused(500, 'SCAN_CONFLICT'),
    'SCAN_CONFLICT',
    'plain',
    'retried',
  ],
  ['a pending scan', refused(409, 'SCAN_IN_PROGRESS'), 'SCAN_IN_PROGRESS', 'plain', 'retried'],
  ['too far', refused(422, 'OUT_OF_RANGE'), 'OUT_OF_RANGE', 'plain', 'over'],
  ['a missing token', refused(401, 'AUTH_REQUIRED'), 'KEY_MISSING', 'fault', 'over'],
  ['the session ended', refused(401, 'INVALID_ACCESS_TOKEN'), 'AUTH_REQUIRED', 'fault', 'over'],
  ['a 401 without a code', refused(401, null), 'AUTH_REQUIRED', 'fault', 'over'],
  ['a guest at the login wall', refused(403, 'LOGIN_REQUIRED'), 'LOGIN_REQUIRED', 'plain', 'over'],
  ['another 403', refused(403, 'BANNED'), 'UNKNOWN', 'fault', 'over'],
  ['a 429 without a code', refused(429, null), 'RATE_LIMITED', 'plain', 'kept'],
  ['a broken server', refused(502, null), 'SERVER', 'fault', 'retried'],
])('%s', (_name, error, code, tone, fate) => {
  const failure = classifyScanError(error);
  expect([failure.code, scanFailureTone(failure)]).toEqual([code, tone]);
  expect([failure.outcomeUnknown, failure.autoRetryable]).toEqual([
    fate !== 'over',
    fate === 'retried',
  ]);
});

describe('as text', () => {
  const now = Date.parse('2026-05-01T08:00:00Z');
  beforeAll(() => jest.useFakeTimers({ now }));
  afterAll(() => jest.useRealTimers());

  const said = (lang: 'en' | 'ru', code: string, body?: ApiErrorBody) =>
    localizeScanFailure(classifyScanError(refused(409, code, body)), i18n.getFixedT(lang), lang);

  it.each<[string, ApiErrorBody, string]>([
    [
      'OUT_OF_RANGE',
      { distanceMeters: 320, radiusMeters: 150 },
      '320 m to the point. You need to be within 150 m.',
    ],
    ['RATE_LIMITED', { retryAfterSec: 90 }, 'Too often. Next scan in 1 min.'],
    [
      'TRAVEL_IMPLAUSIBLE',
      { availableAt: '2026-05-01T10:15:00Z' },
      "You can't get there that fast. The instrument will wait until you arrive: 2 h 15 min.",
    ],
    ['RATE_LIMITED', { availableAt: '2026-05-01T07:00:00Z' }, 'Too often. Next scan in 0 s.'],
  ])('%s %j', (code, body, expected) => {
    expect(said('en', code, body)).toBe(expected);
  });

  it.each(['en', 'ru'] as const)(
    'writes no sentence with a gap if the response lacks a value (%s)',
    (lang) => {
      const bodies: ApiErrorBody[] = [{}, { distanceMeters: 320 }, { availableAt: 'soon' }];
      const codes = ['OUT_OF_RANGE', 'RATE_LIMITED', 'TRAVEL_IMPLAUSIBLE', 'SCAN_IN_PROGRESS'];
      for (const text of codes.flatMap((code) => bodies.map((body) => said(lang, code, body)))) {
        expect(text).toMatch(/^[А-ЯA-Z][^{}_]+\.$/);
      }
    },
  );
});
