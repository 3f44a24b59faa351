import { act, renderHook } from '@testing-library/react-native';
import { router } from 'expo-router';
import { queryClient } from '@/api/queryClient';
import { applyMeNewbieWeek, newbieWeekReadTicket } from '@/api/stores/newbieWeekStore';
import { Phone } from '@/api/testing/Phone';
import { useSoftAskStore } from '@/asks/softAskStore';
import { useMapTurns } from '@/coach/mapPromptQueueStore';
import { complete } from '@/contract/complete';
import { newbieWeek } from '@/contract/guidance';
import { useMapChainLauncher } from './useMapChainLauncher';

jest.mock('expo-router', () => ({ useIsFocused: () => true, router: { navigate: jest.fn() } }));
jest.mock('@/platform/location/location', () => ({ location: {} }));
jest.mock('@/platform/network/network');
jest.mock('@/platform/notifications/notifications', () => ({}));
jest.mock('@/platform/secureStore/secureStore');

test('opens the finished newbie week once nothing has changed for a moment', async () => {
  jest.useFakeTimers();
  const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  queryClient.setQueryData(['walks', 'summary'], {});
  const week = complete(newbieWeek, { filled: 7, screenPending: { creatures: 1 } });
  applyMeNewbieWeek(week, newbieWeekReadTicket());
  await renderHook(useMapChainLauncher, { wrapper: Phone });
  await act(async () => useMapTurns.setState({ map: 'free' }));
  await wait(500);
  await act(async () =>
    useSoftAskStore.setState({ queued: { kind: 'notifications', trigger: null } }),
  );
  await wait(500);
  expect(router.navigate).not.toHaveBeenCalled();
  await wait(100);
  expect(router.navigate).toHaveBeenCalledWith('/newbie-week');
});
