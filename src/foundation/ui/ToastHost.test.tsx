import { act, render } from '@testing-library/react-native';
import { useScreenReader } from '@/foundation/screenReader';
import { setToastsHeld, useToastStore } from '@/foundation/toastStore';
import { ToastHost } from './ToastHost';

jest.mock('./ToastLayer', () => ({ ToastLayer: () => null }));

it('with a screen reader, a toast with an action gives way to toasts from a scan', async () => {
  jest.useFakeTimers();
  useScreenReader.setState(true, true);
  const { show } = useToastStore.getState();
  const shown = () => useToastStore.getState().message;
  const scan = async (...toasts: string[]) => {
    await act(async () => setToastsHeld(true, 'scan'));
    for (const text of toasts) show(text, 'plain', text === 'gift' ? { onPress: () => {} } : {});
    await act(async () => setToastsHeld(false, 'scan'));
  };
  await render(<ToastHost />);

  await scan('gift', 'failure');
  // Every change of the tab releases toasts again.
  await act(async () => setToastsHeld(false));
  expect(shown()).toBe('gift');
  await act(() => jest.advanceTimersByTimeAsync(4000));
  expect(shown()).toBe('failure');

  await scan('gift');
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(shown()).toBe('gift');
  await scan('failure');
  expect(shown()).toBe('failure');
});
