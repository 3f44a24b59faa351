import { act, renderHook } from '@testing-library/react-native';
import { useMapTurns } from '@/coach/mapPromptQueueStore';
import { useScreenReader } from '@/foundation/screenReader';
import { openHudHint } from './hud/hudHintStore';
import { useReportMapState } from './useReportMapState';

jest.mock('expo-router', () => ({ useIsFocused: () => true }));

it('lets prompts open beside the weather, which stays open with a screen reader', async () => {
  jest.useFakeTimers();
  useScreenReader.setState(true, true);
  openHudHint('weather');
  await renderHook(useReportMapState);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(useMapTurns.getState().map).toBe('free');
});
