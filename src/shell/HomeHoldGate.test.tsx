import { act, render } from '@testing-library/react-native';
import { enqueueBadgeUps, useBadgeUps } from '@/badges/badgeUpStore';
import { useToastStore } from '@/foundation/toastStore';
import { HomeHoldGate } from './HomeHoldGate';

jest.mock('@/platform/files/files');
jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/foundation/sounds', () => ({ soundBadgeUp: jest.fn() }));

let mockPath = '/';
jest.mock('expo-router', () => ({ usePathname: () => mockPath }));

const onScreen = () => ({
  toast: useToastStore.getState().message,
  plate: useBadgeUps.getState().current?.key ?? null,
});

test('delays toasts until any tab is open, and badges until the map is open', async () => {
  jest.useFakeTimers();
  const { rerender } = await render(<HomeHoldGate />);
  const open = async (path: string) => {
    mockPath = path;
    await rerender(<HomeHoldGate />);
  };
  const pass = (ms: number) => act(async () => jest.advanceTimersByTime(ms));

  await open('/pouch');
  enqueueBadgeUps([{ key: 'fog', grade: 1 }]);
  useToastStore.getState().show('sent');
  for (const path of ['/stone/a', '/card/b', '/study/c', '/pouch']) {
    await open(path);
    await pass(5000);
    expect(onScreen()).toEqual({ toast: null, plate: null });
  }
  await open('/collection');
  await pass(399);
  expect(onScreen()).toEqual({ toast: null, plate: null });
  await pass(5000);
  expect(onScreen()).toEqual({ toast: 'sent', plate: null });
  await open('/');
  await pass(399);
  expect(onScreen().plate).toBeNull();
  await pass(1);
  expect(onScreen().plate).toBe('fog');
});
