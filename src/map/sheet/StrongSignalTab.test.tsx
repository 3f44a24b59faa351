import { act, render, screen } from '@testing-library/react-native';
import { colors } from '@/tokens/palette';
import { StrongSignalTab } from './StrongSignalTab';

const face = { title: 'Signal', promise: '', fill: colors.surface, ink: colors.text, gift: false };
const opacity = () => screen.queryByLabelText('Signal')?.props.style.opacity ?? 0;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('the sheet of the next point takes over the visible tab, and fades it out without a signal', async () => {
  await render(<StrongSignalTab key="first" face={face} fontScale={1} />);
  expect(opacity()).toBe(0);
  await screen.rerender(<StrongSignalTab key="next" face={{ ...face }} fontScale={1} />);
  expect(opacity()).toBe(1);
  await screen.rerender(<StrongSignalTab key="plain" face={null} fontScale={1} />);
  expect(opacity()).toBe(1);
  await act(async () => jest.advanceTimersByTime(1000));
  expect(opacity()).toBe(0);

  await screen.rerender(<StrongSignalTab key="later" face={face} fontScale={1} />);
  expect(opacity()).toBe(0);
  await screen.unmount();
  // The sheet was closed in between.
  await render(<StrongSignalTab face={face} fontScale={1} />);
  expect(opacity()).toBe(0);
});
