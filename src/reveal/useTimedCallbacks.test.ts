import { renderHook } from '@testing-library/react-native';
import { useTimedCallbacks } from './useTimedCallbacks';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it('uses the times that are known when it becomes active, not those of the first render', async () => {
  const happen = jest.fn();
  type Props = { atMs: number; active: boolean };
  const { rerender } = await renderHook(
    ({ atMs, active }: Props) => useTimedCallbacks([[atMs, happen]], active),
    { initialProps: { atMs: 0, active: false } },
  );
  await rerender({ atMs: 1000, active: true });
  jest.advanceTimersByTime(999);
  expect(happen).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  expect(happen).toHaveBeenCalledTimes(1);
});
