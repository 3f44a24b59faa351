import { ApiError, NetworkError } from '@/api/apiErrors';
import type { ApiErrorBody } from '@/contract/errorBody';
import { classifyScanError } from '@/scan/scanFailure';
import { ctaRefusalApplies, ctaRefusalOf } from './ctaRefusal';

const now = Date.parse('2026-05-01T08:00:00Z');
const refused = (code: string, body: ApiErrorBody = {}) =>
  classifyScanError(new ApiError('', 409, code, body));

it.each([
  ['too many scans', refused('RATE_LIMITED', { retryAfterSec: 30 }), now + 30_000],
  [
    'too fast a journey',
    refused('TRAVEL_IMPLAUSIBLE', { availableAt: '2026-05-01T08:05:00Z' }),
    now + 300_000,
  ],
  [
    'a wait that is over',
    refused('TRAVEL_IMPLAUSIBLE', { availableAt: '2026-05-01T07:00:00Z' }),
    null,
  ],
  ['an invalid wait', refused('TRAVEL_IMPLAUSIBLE', { availableAt: 'soon' }), null],
  ['no wait at all', refused('OUT_OF_RANGE'), null],
])('disables the button during a wait: %s', (_name, failure, until) => {
  expect(ctaRefusalOf(failure, 'a', now)).toEqual({ code: failure.code, pointId: 'a', until });
});

it('waits equally long if the device clock is wrong', () => {
  const failure = refused('TRAVEL_IMPLAUSIBLE', { availableAt: '2026-05-01T08:05:00Z' });
  const phoneMs = now - 3_600_000;
  expect(ctaRefusalOf(failure, 'a', phoneMs, now)?.until).toBe(phoneMs + 300_000);
});

it('ignores errors that do not concern the button', () => {
  expect(ctaRefusalOf(classifyScanError(new NetworkError('', '')), 'a', now)).toBeNull();
  expect(ctaRefusalOf(refused('LOGIN_REQUIRED'), 'a', now)).toBeNull();
  expect(ctaRefusalOf(refused('OUT_OF_RANGE'), null, now)).toBeNull();
});

describe('error response', () => {
  const waits = ctaRefusalOf(refused('RATE_LIMITED', { retryAfterSec: 30 }), 'a', now);
  const plain = ctaRefusalOf(refused('OUT_OF_RANGE'), 'a', now);
  const onA = { kind: 'unreadInRange', pointId: 'a' } as const;
  const onB = { kind: 'unreadInRange', pointId: 'b' } as const;

  it.each([
    ['blocks its own point', waits, onA, undefined, true],
    ['blocks it until its time', waits, onA, now + 29_999, true],
    ['ends at its time', waits, onA, now + 30_000, null],
    ['explains without blocking if there is no wait', plain, onA, now, false],
    ['does not affect another point', waits, onB, undefined, null],
    ['does not affect a button that does not scan', waits, { kind: 'findPoints' }, undefined, null],
    ['has no effect if there is none', null, onA, undefined, null],
  ] as const)('%s', (_name, refusal, state, nowMs, blocked) => {
    expect(ctaRefusalApplies(refusal, state, nowMs)?.blocked ?? null).toBe(blocked);
  });

  it('also applies to a scan of the ground underfoot', () => {
    const here = ctaRefusalOf(refused('RATE_LIMITED', { retryAfterSec: 30 }), 'here', now);
    expect(ctaRefusalApplies(here, { kind: 'firstScanHere' })?.blocked).toBe(true);
  });
});
