/*
 * Checks how a permission reading is classified, and how the hook's request moves from merely
 * reading the permission to opening the dialog. The platform module is mocked, while the store and
 * the session are real. The steps of the second test build on each other, because the fact that
 * the dialog was opened is remembered for the whole module.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useNotifPermissionStore } from '@/api/notifPermissionStore';
import * as notifications from '@/platform/notifications/notifications';
import { useSession } from '@/session/sessionStore';
import { classifyPermission } from './notifPermissionActions';
import { useNotificationPermission } from './useNotificationPermission';

jest.mock('@/platform/notifications/notifications', () => ({
  getPermission: jest.fn(),
  requestPermission: jest.fn(),
}));
jest.mock('@/foundation/walkLog');
const phone = jest.mocked(notifications);
const refused = { granted: false, canAskAgain: false };

test.each([
  [{ granted: true, canAskAgain: false }, true, 'granted'],
  [{ granted: false, canAskAgain: true }, true, 'undetermined'],
  [refused, true, 'blocked'],
  [refused, false, 'undetermined'],
] as const)(
  'classifies %j, with the dialog already shown: %s, as %s',
  (reading, asked, expected) => {
    expect(classifyPermission(reading, asked)).toBe(expected);
  },
);

test('opens the system dialog only after sign-in, and then treats a refusal as final', async () => {
  phone.getPermission.mockResolvedValue(refused);
  phone.requestPermission.mockResolvedValue(refused);
  const { result } = await renderHook(() => useNotificationPermission());
  // Looks up `result.current` at each call, so that the request from the latest render is used.
  const request = () => act(() => result.current.request());
  expect(result.current.permission).toBe('unknown');

  // Without a session the permission is only read, so the same refusal does not yet count as
  // final.
  expect(await request()).toBe(false);
  expect(result.current.permission).toBe('undetermined');
  expect(phone.requestPermission).not.toHaveBeenCalled();

  useSession.getState().setSession('t', 'guest');
  expect(await request()).toBe(false);
  expect(result.current.permission).toBe('blocked');
  expect(useNotifPermissionStore.getState().os).toBe('blocked');

  expect(await request()).toBe(false);
  // Once blocked, another request must not open the dialog again.
  expect(phone.requestPermission).toHaveBeenCalledTimes(1);

  phone.getPermission.mockRejectedValue(new Error('gone'));
  expect(await request()).toBe(false);
});
