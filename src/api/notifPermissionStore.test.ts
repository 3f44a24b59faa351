import { notifPermissionHeaderValue } from './notifPermissionStore';

type Store = typeof import('./notifPermissionStore');

function freshRun(): Store {
  let store: Store | undefined;
  jest.isolateModules(() => {
    store = require('./notifPermissionStore');
  });
  return store as Store;
}

const settle = () => new Promise(jest.requireActual('timers').setImmediate);

beforeEach(() => jest.useFakeTimers());

test('delays the first requests until the permission is known', async () => {
  const { whenNotifPermissionSettled, setOsNotifPermission, useNotifPermissionStore } = freshRun();
  const seen: string[] = [];
  const look = () =>
    whenNotifPermissionSettled().then(() => seen.push(useNotifPermissionStore.getState().os));
  look();
  jest.advanceTimersByTime(399);
  await settle();
  expect(seen).toEqual([]);
  setOsNotifPermission('blocked');
  look();
  await settle();
  expect(seen).toEqual(['blocked', 'blocked']);
});

test('delays them at most 400 ms, and only once per app start', async () => {
  const { whenNotifPermissionSettled } = freshRun();
  const gone = jest.fn();
  whenNotifPermissionSettled().then(gone);
  jest.advanceTimersByTime(400);
  await settle();
  whenNotifPermissionSettled().then(gone);
  await settle();
  expect(gone).toHaveBeenCalledTimes(2);
});

test.each([
  ['granted', true, 'granted'],
  ['blocked', false, 'blocked'],
  ['undetermined', false, 'prompt'],
  ['undetermined', true, 'prompted'],
  ['unknown', true, null],
] as const)('sends the permission "%s" (already asked: %s) as %s', (os, promptedHere, value) => {
  expect(notifPermissionHeaderValue(os, promptedHere)).toBe(value);
});
