import { i18n } from '@/i18n/i18n';
import { useActivityLogStore } from '@/journal/activityLogStore';
import { dismissBadgeUp, enqueueBadgeUps, setBadgeUpsHeld, useBadgeUps } from './badgeUpStore';

jest.mock('@/platform/files/files');
jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/foundation/sounds', () => ({ soundBadgeUp: jest.fn() }));

const journal = () =>
  useActivityLogStore
    .getState()
    .entries.map(({ text }) => text)
    .reverse();
const shown = () => useBadgeUps.getState().current?.key ?? null;
const fog = { key: 'fog', grade: 1 };
const snow = { key: 'snow', grade: 2 };

/** What shows at each change, with the moment of it. */
function watch(): [number, string | null][] {
  const start = Date.now();
  const changes: [number, string | null][] = [];
  useBadgeUps.subscribe(({ current }, before) => {
    if (current !== before.current) changes.push([Date.now() - start, current?.key ?? null]);
  });
  return changes;
}

beforeAll(() => i18n.changeLanguage('en'));
beforeEach(() => {
  jest.useFakeTimers();
  useActivityLogStore.setState({ entries: [] });
});
afterEach(() => {
  setBadgeUpsHeld(false);
  jest.runAllTimers();
});

test('two grades make two journal lines at once and two plates one after another', () => {
  const changes = watch();
  const quiet = { key: 'madeUp', grade: 1, quiet: true };
  enqueueBadgeUps([fog, { key: 'streak', grade: 1 }, snow, quiet]);
  expect(journal()).toEqual([
    'Badge “In the Fog” — grade I.',
    'Badge “Snow Day” — grade II.',
    'Badge “madeUp” — grade I.',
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
  expect([shown(), journal().length]).toEqual([null, 2]);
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

test('a screen that goes does not let plates over a scan that has begun', () => {
  setBadgeUpsHeld(true);
  setBadgeUpsHeld(true, 'scan');
  enqueueBadgeUps([fog]);
  setBadgeUpsHeld(false);
  jest.advanceTimersByTime(5000);
  expect(shown()).toBeNull();
  setBadgeUpsHeld(false, 'scan');
  expect(shown()).toBe('fog');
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
