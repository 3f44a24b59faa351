import { logActivity } from '@/walks/activityLog';
import { dismissBadgeUp, enqueueBadgeUps, setBadgeUpsHeld, useBadgeUps } from './badgeUpStore';

jest.mock('@/walks/activityLog', () => ({ logActivity: jest.fn() }));

const shown = () => useBadgeUps.getState().current?.key ?? null;
const fog = { key: 'fog', grade: 1 };
const snow = { key: 'snow', grade: 2 };

/** What shows at each change, with the moment of it. */
function watch(): [number, string | null][] {
  const start = Date.now();
  const changes: [number, string | null][] = [];
  useBadgeUps.subscribe(({ current }) => changes.push([Date.now() - start, current?.key ?? null]));
  return changes;
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.mocked(logActivity).mockClear();
});
afterEach(() => {
  setBadgeUpsHeld(false);
  jest.runAllTimers();
});

test('two grades make two journal lines at once and two plates one after another', () => {
  const changes = watch();
  enqueueBadgeUps([fog, { key: 'streak', grade: 1 }, snow, { ...fog, key: 'frost', quiet: true }]);
  expect(jest.mocked(logActivity).mock.calls.map(([, params]) => params)).toEqual([
    { name: { key: 'badge.fog.title', fallback: 'fog' }, grade: 'I' },
    { name: { key: 'badge.snow.title', fallback: 'snow' }, grade: 'II' },
    { name: { key: 'badge.frost.title', fallback: 'frost' }, grade: 'I' },
  ]);
  jest.runAllTimers();
  expect(changes).toEqual([
    [700, 'fog'],
    [4300, null],
    [4520, 'snow'],
    [8120, null],
  ]);
});

test('a plate put away makes room for the next, and late ones queue up', () => {
  enqueueBadgeUps([fog]);
  jest.advanceTimersByTime(1000);
  enqueueBadgeUps([snow]);
  dismissBadgeUp();
  expect(shown()).toBeNull();
  jest.advanceTimersByTime(219);
  expect(shown()).toBeNull();
  jest.advanceTimersByTime(1);
  expect(shown()).toBe('snow');
});

test('held plates wait, and the first comes with the release', () => {
  setBadgeUpsHeld(true);
  enqueueBadgeUps([fog, snow]);
  jest.advanceTimersByTime(10_000);
  expect([shown(), jest.mocked(logActivity).mock.calls.length]).toEqual([null, 2]);
  setBadgeUpsHeld(false);
  expect(shown()).toBe('fog');

  setBadgeUpsHeld(true);
  jest.advanceTimersByTime(3599);
  expect(shown()).toBe('fog');
  jest.advanceTimersByTime(10_000);
  expect(shown()).toBeNull();
  setBadgeUpsHeld(false);
  expect(shown()).toBe('snow');
});

test.each([
  ['released before the first delay ends, the plate keeps its moment', true, 'fog'],
  ['still held when it ends, nothing shows', false, null],
])('%s', (_, release, expected) => {
  enqueueBadgeUps([fog]);
  jest.advanceTimersByTime(300);
  setBadgeUpsHeld(true);
  if (release) setBadgeUpsHeld(false);
  expect(shown()).toBeNull();
  jest.advanceTimersByTime(400);
  expect(shown()).toBe(expected);
});

test('an answer without badges does nothing', () => {
  enqueueBadgeUps(undefined);
  enqueueBadgeUps([]);
  expect(jest.getTimerCount()).toBe(0);
});
