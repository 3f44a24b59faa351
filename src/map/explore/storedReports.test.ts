import { QueryObserver } from '@tanstack/react-query';
import { meQueryOptions } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import { useCleanReadoutStore } from '@/api/stores/cleanReadoutStore';
import { getNewbieWeekState } from '@/api/stores/newbieWeekStore';
import { useWalkStore } from '@/api/stores/walkStore';
import { getWalkTaskState } from '@/api/stores/walkTaskStore';
import { holdRequests } from '@/api/testing/holdRequests';
import { walkTask, week } from '@/api/testing/records';
import { accessToken } from '@/api/testing/scriptedServer';
import { caseMe } from '@/dev/cases/meCase';
import { sampleResult } from '@/dev/cases/scanAnswerParts';
import { openPlayerEntry } from '@/foundation/playerStorage';
import { STORED_SCAN_KEY } from '@/foundation/storageKeys';
import { useSession } from '@/session/sessionStore';

jest.mock('@/platform/files/files');
jest.mock('@/platform/secureStore/secureStore');

const { held, sent } = holdRequests();
afterEach(() => queryClient.clear());

test("yesterday's unseen report changes nothing, not even while today's data is loading", async () => {
  const answer = sampleResult({
    walkTask: {
      task: walkTask(1, { id: 'yesterday', issuedAt: '2026-05-01T08:00:00Z' }),
      advanced: true,
      completedNow: false,
      issuedNow: false,
    },
    newbieDay: { cell: 2, gift: null },
    walk: { canFinish: true },
  });
  const body = { idempotencyKey: 'yesterday', lat: 1, lng: 2 };
  openPlayerEntry(STORED_SCAN_KEY, () => {}).write([{ body, at: 0, answer }]);
  const today = caseMe({
    walkTask: walkTask(0, { id: 'today', issuedAt: '2026-05-02T08:00:00Z' }),
    newbieWeek: week(2, { todayCounted: false }),
  });

  useSession.getState().setSession(accessToken('anna'), 'guest', 'last');
  useCleanReadoutStore.setState({ streak: 3 });
  const stop = new QueryObserver(queryClient, meQueryOptions('en')).subscribe(() => {});
  const first = await sent('GET /v1/me');
  const { scanAction } = await import('@/scan/scanActions');
  const { scanOutcome } = await import('./scanFlowActions');
  const { openLateReport } = await import('./scanReportActions');
  const { scanRun } = await import('./scanRunStore');
  scanAction.listen(scanOutcome);
  openLateReport();
  expect(scanRun().report?.result.walkTask?.task.id).toBe('yesterday');
  await first.answer(today);
  await (await sent('GET /v1/me')).answer(today);

  expect(getWalkTaskState().task?.id).toBe('today');
  expect(getNewbieWeekState().week).toMatchObject({ filled: 2, todayCounted: false });
  expect(useWalkStore.getState().current).toBeNull();
  expect(useCleanReadoutStore.getState().streak).toBe(3);
  expect(held.filter(({ call }) => call === 'GET /v1/me')).toHaveLength(2);
  stop();
});
