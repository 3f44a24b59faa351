import { accessToken, answer, scriptedServer } from '@/api/testing/scriptedServer';
import { createJsonFileStore } from '@/foundation/jsonFileStore';
import { ACTIVITY_LOG_KEY, STORED_SCAN_KEY } from '@/foundation/storageKeys';
import { startSession } from '@/signIn/sessionStartActions';
import { useSession } from './sessionStore';
import { clearStoredSession } from './storedSession';

jest.mock('@/platform/files/files');
jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/foundation/walkLog');

const server = scriptedServer();

test.each([
  ['the same guest finds', false, 'a', 1],
  ['another guest does not find', true, undefined, 0],
])('after a restart %s what was left, in code that loads later', async (_, created, key, lines) => {
  useSession.setState(useSession.getInitialState());
  await clearStoredSession();
  const at = Date.now();
  createJsonFileStore(STORED_SCAN_KEY).write({ body: { idempotencyKey: 'a' }, at });
  createJsonFileStore(ACTIVITY_LOG_KEY).write([{ id: '1', at, text: 'Scan recorded.' }]);
  server.on('POST /v1/auth/guest', answer(200, { accessToken: accessToken('g'), created }));
  await startSession();

  const { storedScan } = require('@/scan/storedScanFile');
  const { readStoredActivityLog } = require('@/journal/activityLogFile');
  expect(storedScan()?.idempotencyKey).toBe(key);
  expect(readStoredActivityLog()).toHaveLength(lines);
});
