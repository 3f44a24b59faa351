import { PUSH_REGISTRATION_KEY } from '@/foundation/storageKeys';
import { secureStore } from '@/platform/secureStore/secureStore';
import { clearPushRegistration, readPushRegistration } from './pushRegistration';

jest.mock('@/platform/secureStore/secureStore');

const sent = { token: 't', platform: 'android', locale: 'ru', timezone: 'UTC', sentAt: 1 };

test.each([
  [sent, sent],
  [
    { ...sent, lowTide: true, more: 1 },
    { ...sent, lowTide: true },
  ],
  [{ ...sent, lowTide: 'yes' }, sent],
  [{ ...sent, token: '' }, null],
  [{ ...sent, locale: 'de' }, null],
  [{ ...sent, sentAt: '1' }, null],
  [null, null],
])('parses %j as %j', (stored, expected) => {
  secureStore.set(PUSH_REGISTRATION_KEY, JSON.stringify(stored));
  expect(readPushRegistration()).toEqual(expected);
});

test('returns null for unusable data', async () => {
  secureStore.set(PUSH_REGISTRATION_KEY, '{"token":');
  expect(readPushRegistration()).toBeNull();
  await clearPushRegistration();
  expect(readPushRegistration()).toBeNull();
});
