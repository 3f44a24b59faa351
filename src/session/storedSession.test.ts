import { phoneState } from '@/platform/phone/phoneState.web';
import {
  clearStoredSession,
  readStoredAccessToken,
  renewStoredAccessToken,
  writeStoredAccessToken,
} from './storedSession';

jest.mock('@/platform/secureStore/secureStore');

test.each(['shut', 'full'] as const)(
  'a renewal while the store is %s does not keep out the next one',
  async (state) => {
    await writeStoredAccessToken('first');
    phoneState.set({ secureStore: state });
    await expect(renewStoredAccessToken('first', 'second')).rejects.toThrow(state);
    phoneState.set({ secureStore: 'works' });
    await renewStoredAccessToken('second', 'third');
    expect(await readStoredAccessToken()).toBe('third');
  },
);

test('a late renewal brings no ended session back', async () => {
  await writeStoredAccessToken('first');
  await clearStoredSession();
  await renewStoredAccessToken('first', 'second');
  expect(await readStoredAccessToken()).toBeNull();
});
