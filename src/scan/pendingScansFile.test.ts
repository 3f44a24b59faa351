import { scan } from '@/api/testing/records';
import { openPlayerEntry } from '@/foundation/playerStorage';
import { STORED_SCAN_KEY } from '@/foundation/storageKeys';

jest.mock('@/platform/files/files');
jest.mock('@/platform/secureStore/secureStore');

test('restores stored scans completely, or requests them again', async () => {
  const body = (idempotencyKey: string) => ({ idempotencyKey, lat: 1, lng: 2 });
  const at = Date.now();
  const told = { body: body('told'), at, answer: scan() };
  const halfTold = { body: body('half told'), at, answer: { site: null } };
  const nowhere = { body: { idempotencyKey: 'nowhere' }, at, answer: null };
  openPlayerEntry(STORED_SCAN_KEY, () => {}).write([told, halfTold, nowhere, null]);
  const { pendingScans: keptScans } = await import('./pendingScansFile');
  expect(keptScans()).toEqual([told, { ...halfTold, answer: null }]);
});
