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

/** Records each change of the visible plate, with its time. */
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

test('adds journal entries for two grades at once, but shows their plates one after another', () => {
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

test('shows the next plate after one is dismissed, and queues later ones', () => {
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

test('delays plates while another screen is open, and shows the first one when it closes', () => {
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

test('keeps delaying plates during a scan, even if another screen closes', () => {
  setBadgeUpsHeld(true);
  setBadgeUpsHeld(true, 'scan');
  enqueueBadgeUps([fog]);
  setBadgeUpsHeld(false);
  jest.advanceTimersByTime(5000);
  expect(shown()).toBeNull();
  setBadgeUpsHeld(false, 'scan');
  expect(shown()).toBe('fog');
});

test('shows a plate after the first delay, although the map releases it at once', () => {
  setBadgeUpsHeld(true, 'scan');
  enqueueBadgeUps([fog]);
  setBadgeUpsHeld(false, 'scan');
  jest.advanceTimersByTime(699);
  expect(shown()).toBeNull();
  jest.advanceTimersByTime(1);
  expect(shown()).toBe('fog');
});

test.each([
  ['shows the plate on time if the other screen closes before the first delay ends', true, 'fog'],
  ['shows nothing if the other screen is still open after the first delay', false, null],
])('%s', (_, release, expected) => {
  enqueueBadgeUps([fog]);
  jest.advanceTimersByTime(300);
  setBadgeUpsHeld(true);
  if (release) setBadgeUpsHeld(false);
  expect(shown()).toBeNull();
  jest.advanceTimersByTime(400);
  expect(shown()).toBe(expected);
});
