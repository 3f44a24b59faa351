import { act, render, screen } from '@testing-library/react-native';
import { useIsFocused } from 'expo-router';
import { useSpeech } from '@/foundation/announce';
import { accessibility } from '@/platform/accessibility/accessibility';
import { BranchRetry } from './BranchStatus';

jest.mock('expo-router', () => ({ useIsFocused: jest.fn() }));

test('announces an error only once the player looks at the tab', async () => {
  jest.useFakeTimers();
  Object.assign(accessibility, { mayBeHeard: true });
  const heard: string[] = [];
  useSpeech.subscribe(({ text }) => text && heard.push(text));
  const look = async (focused: boolean) => {
    jest.mocked(useIsFocused).mockReturnValue(focused);
    const retry = <BranchRetry label="Again" said="No connection" onRetry={() => {}} />;
    await (focused ? screen.rerender(retry) : render(retry));
    await act(() => jest.advanceTimersByTimeAsync(1000));
  };
  await look(false);
  expect(heard).toEqual([]);
  await look(true);
  expect(heard).toEqual(['No connection']);
  jest.useRealTimers();
});
