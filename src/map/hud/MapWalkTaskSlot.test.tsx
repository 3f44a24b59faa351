import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ApiError, NetworkError } from '@/api/apiErrors';
import { ME_KEY } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import {
  applyMeWalkTask,
  applyReplacedWalkTask,
  applyWalkTaskAction,
  walkTaskReadTicket,
} from '@/api/stores/walkTaskStore';
import { Phone } from '@/api/testing/Phone';
import { walkTask } from '@/api/testing/records';
import { walksApi } from '@/api/walksApi';
import type { WalkTask } from '@/contract/walks';
import { soundBadgeUp } from '@/foundation/sounds';
import { i18n } from '@/i18n/i18n';
import { hasScanToShow, scanRunAtRest, useScanRun } from '../explore/scanRunStore';
import { MapWalkTaskSlot } from './MapWalkTaskSlot';

jest.mock('expo-router', () => ({
  useIsFocused: () => true,
  usePathname: () => '/',
  useRouter: () => ({}),
}));
jest.mock('@/platform/files/files');
jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/network/network');
jest.mock('@/platform/location/location', () => ({ location: {} }));
jest.mock('@/foundation/sounds', () => ({ soundUiTick: jest.fn(), soundBadgeUp: jest.fn() }));
jest.mock('@/api/walksApi', () => ({ walksApi: { replaceWalkTask: jest.fn() } }));
const server = jest.mocked(walksApi);

const after = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const plate = (label: string) => screen.queryByLabelText(label);
const readTask = (task: WalkTask) => act(async () => applyMeWalkTask(task, walkTaskReadTicket()));

const place = { lat: 55.7, lng: 37.6 };
function Slot() {
  const hold = useScanRun(hasScanToShow);
  return <MapWalkTaskSlot top={0} at={place} offline={false} hold={hold} />;
}

beforeAll(() => i18n.changeLanguage('en'));
beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  useScanRun.setState(scanRunAtRest);
  applyMeWalkTask(null, walkTaskReadTicket());
  applyMeWalkTask(walkTask(2), walkTaskReadTicket());
  await render(<Slot />, { wrapper: Phone });
});

test('celebrates a task that ended during a report once, when the map is visible again', async () => {
  await act(async () => useScanRun.setState({ phase: 'latch' }));
  await readTask(walkTask(3));
  expect(plate('Walk task: 2 of 3. Open')).not.toBeNull();
  expect(soundBadgeUp).not.toHaveBeenCalled();

  await act(async () => useScanRun.setState({ phase: 'idle' }));
  expect(plate('Walk task done. Open')).not.toBeNull();
  await readTask(walkTask(3));
  await after(2000);
  expect(soundBadgeUp).toHaveBeenCalledTimes(1);
});

test('does not celebrate a task again that a report has celebrated', async () => {
  const action = { advanced: true, completedNow: true, issuedNow: false };
  await act(async () => applyWalkTaskAction({ ...action, task: walkTask(3) }, { source: 'scan' }));
  expect(plate('Walk task done. Open')).not.toBeNull();
  expect(soundBadgeUp).not.toHaveBeenCalled();
});

test.each([
  ['response lost', new NetworkError('no answer', ''), true],
  ['rejected, because the task is done', new ApiError('', 409, 'WALK_TASK_DONE', null), false],
])('swapping a task: %s', async (_, error, isTold) => {
  const failure = "Couldn't swap. Try again.";
  await fireEvent.press(screen.getByLabelText('Walk task: 2 of 3. Open'));
  await after(500);
  server.replaceWalkTask.mockRejectedValueOnce(error);
  await fireEvent.press(screen.getByRole('button', { name: 'Another task' }));
  await after(500);
  expect(screen.queryByText(failure) !== null).toBe(isTold);

  // The server had swapped the task although no response arrived.
  await readTask(walkTask(0, { id: 'other', target: 5 }));
  await after(500);
  expect(screen.queryByText(failure)).toBeNull();
});

test('does not show a failure from before the sheet was opened', async () => {
  await fireEvent.press(screen.getByLabelText('Walk task: 2 of 3. Open'));
  await after(500);
  server.replaceWalkTask.mockImplementationOnce(async () => {
    await new Promise((resolve) => setTimeout(resolve, 5000));
    throw new NetworkError('no answer', '');
  });
  await fireEvent.press(screen.getByRole('button', { name: 'Another task' }));
  await fireEvent.press(screen.getByText('Close'));
  await after(10_000);
  await fireEvent.press(screen.getByLabelText('Walk task: 2 of 3. Open'));
  await after(500);
  expect(screen.getByRole('button', { name: 'Another task' })).toBeTruthy();
  expect(screen.queryByText("Couldn't swap. Try again.")).toBeNull();
});

test('updates the cached player with a swapped task at once', async () => {
  const me = { user: { id: 'me' }, walkTask: walkTask(2) };
  queryClient.setQueryData([...ME_KEY, 'en'], me);
  await fireEvent.press(screen.getByLabelText('Walk task: 2 of 3. Open'));
  await after(500);
  const other = walkTask(0, { id: 'other', target: 5 });
  server.replaceWalkTask.mockImplementationOnce(async () => {
    applyReplacedWalkTask(other);
    return { walkTask: other };
  });
  await fireEvent.press(screen.getByRole('button', { name: 'Another task' }));
  await after(500);
  expect(server.replaceWalkTask).toHaveBeenCalledWith(place, walkTask(2).id);
  expect(queryClient.getQueryData([...ME_KEY, 'en'])).toEqual({ ...me, walkTask: other });
  expect(plate('Walk task: 0 of 5. Open')).not.toBeNull();
});
