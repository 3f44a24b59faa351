import { useSession } from '@/session/sessionStore';
import { ApiError } from './apiErrors';
import { noRetry } from './retryRules';

test.each([
  ['retries while a guest gets a new token', 'pending', true],
  ['does not repeat a request with a rejected token', 'idle', false],
] as const)('%s', (_, guestStart, retries) => {
  useSession.getState().setGuestStart(guestStart);
  expect(noRetry(0, new ApiError('', 401, 'INVALID_ACCESS_TOKEN', null))).toBe(retries);
});
