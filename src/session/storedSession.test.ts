import { phoneState } from '@/platform/phone/phoneState.web';
import {
  clearStoredSession,
  readStoredAccessToken,
  renewStoredAccessToken,
  writeStoredAccessToken,
} from './storedSession';

jest.mock('@/platform/secureStore/secureStore');

test.each(['shut', 'full'] as const)(
  'stores the next renewal although the store was %s during the previous one',
  async (state) => {
    await writeStoredAccessToken('first');
    phoneState.set({ secureStore: state });
    await expect(renewStoredAccessToken('first', 'second')).rejects.toThrow(state);
    phoneState.set({ secureStore: 'works' });
    await renewStoredAccessToken('second', 'third');
    expect(await readStoredAccessToken()).toBe('third');
  },
);

test('does not restore an ended session after a late renewal', async () => {
  await writeStoredAccessToken('first');
  await clearStoredSession();
  await renewStoredAccessToken('first', 'second');
  expect(await readStoredAccessToken()).toBeNull();
});
