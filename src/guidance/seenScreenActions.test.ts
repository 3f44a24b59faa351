import { accessToken, answer, dropped, scriptedServer } from '@/api/testing/scriptedServer';
import { clearSoftAsks, useSoftAskStore } from '@/asks/softAskStore';
import { useSession } from '@/session/sessionStore';
import { markWeekScreenSeenOnServer, retellSeenScreens } from './seenScreenActions';
import { useUnsyncedScreens } from './unsyncedScreensStore';

jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/files/files');

const server = scriptedServer();
const call = 'POST /v1/me/newbie-week/seen';
const asks = answer(200, { ask: { kind: 'notifications' } });
const told = () => server.heard.filter((request) => request.call === call).length;
const untold = () => useUnsyncedScreens.getState().screens;
const pause = () => new Promise((resolve) => setTimeout(resolve, 50));
const allTold = async () => {
  while (untold().length > 0) await pause();
};

beforeEach(() => {
  clearSoftAsks();
  useSession.getState().setSession(accessToken('player'), 'account');
});
afterEach(() => useSession.getState().setAccessToken(null));

test('reports a seen screen again after a failure, only once, and shows the question in the response', async () => {
  server.on(call, dropped, asks);
  const first = markWeekScreenSeenOnServer();
  retellSeenScreens();
  await first;
  expect(told()).toBe(1);
  expect(untold()).toEqual(['week']);

  retellSeenScreens();
  retellSeenScreens();
  await allTold();
  retellSeenScreens();
  expect(told()).toBe(2);
  expect(untold()).toEqual([]);
  expect(useSoftAskStore.getState().queued).toEqual({ kind: 'notifications', trigger: null });
});

test('ignores a late response for the previous player, and still reports for the next one', async () => {
  void markWeekScreenSeenOnServer();
  const late = await server.next(call);
  useSession.getState().setAccessToken(null);
  useSession.getState().setSession(accessToken('other'), 'account');
  server.on(call, answer(200, { ask: null }));
  await markWeekScreenSeenOnServer();
  expect(told()).toBe(2);
  late(asks);
  await pause();
  expect(useSoftAskStore.getState()).toEqual({ queued: null, current: null });
});
