import { secureStore } from '@/platform/secureStore/secureStore';
import {
  clearStoredSession,
  readStoredAccessToken,
  renewStoredAccessToken,
  writeStoredAccessToken,
} from './storedSession';

jest.mock('@/platform/secureStore/secureStore');

test('a renewal that could not be stored does not keep out the next one', async () => {
  await writeStoredAccessToken('first');
  jest.spyOn(secureStore, 'setAsync').mockRejectedValueOnce(new Error('full'));
  await expect(renewStoredAccessToken('first', 'second')).rejects.toThrow('full');
  await renewStoredAccessToken('second', 'third');
  expect(await readStoredAccessToken()).toBe('third');
});

test('a late renewal brings no ended session back', async () => {
  await writeStoredAccessToken('first');
  await clearStoredSession();
  await renewStoredAccessToken('first', 'second');
  expect(await readStoredAccessToken()).toBeNull();
});
