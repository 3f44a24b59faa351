import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import '@/i18n/i18n';
import { ConfirmDialog } from './ConfirmDialog';
import { KeyButton } from './KeyButton';
import { Press } from './Press';

jest.useFakeTimers();

test('a row stays dark if its list scrolls, but lights up after a short tap', async () => {
  const onPress = jest.fn();
  await render(
    <Press label="row" onPress={onPress} style={(pressed) => ({ opacity: pressed ? 0.5 : 1 })}>
      <Text>row</Text>
    </Press>,
  );
  const row = screen.getByRole('button', { name: 'row' });
  const event = { nativeEvent: {}, persist: () => {}, currentTarget: { measure: () => {} } };
  const touch = async (end: 'Terminate' | 'Release') => {
    await act(() => row.props.onResponderGrant(event));
    await act(() => jest.advanceTimersByTime(30));
    await act(() => row.props[`onResponder${end}`](event));
    return StyleSheet.flatten(row.props.style).opacity;
  };
  expect(await touch('Terminate')).toBe(1);
  expect(onPress).not.toHaveBeenCalled();
  expect(await touch('Release')).toBe(0.5);
  expect(onPress).toHaveBeenCalledTimes(1);
});

type View = ReturnType<typeof screen.getByRole>;

async function tapView({ props }: View, timestamp: number, pageY = 0) {
  const nativeEvent = { timestamp, pageX: 0, pageY };
  const event = { nativeEvent, persist: () => {}, currentTarget: { measure: () => {} } };
  await act(() => props.onResponderGrant(event));
  await act(() => props.onResponderRelease(event));
}

test('a double tap presses only the first of two buttons that appear at the same place', async () => {
  const pressed: string[] = [];
  const button = (name: string) => <Press label={name} onPress={() => pressed.push(name)} />;
  const tap = (name: string, timestamp: number, pageY: number) =>
    tapView(screen.getByRole('button', { name }), timestamp, pageY);
  await render(
    <>
      {button('Language')}
      {button('Delete account')}
    </>,
  );
  await tap('Language', 900, 0);
  await tap('Delete account', 1000, 50);
  await screen.rerender(button('Delete'));
  await tap('Delete', 1200, 50);
  expect(pressed).toEqual(['Language', 'Delete account']);
  await tap('Delete', 1600, 50);
  // The same component, with another label and purpose.
  await screen.rerender(button('Undo'));
  await tap('Undo', 1700, 50);
  expect(pressed).toEqual(['Language', 'Delete account', 'Delete']);
  // Its label stays, but the press may have shown the next of several finds.
  await screen.rerender(<KeyButton label="Next" onPress={() => pressed.push('Next')} />);
  for (const timestamp of [3000, 3200, 3500]) await tap('Next', timestamp, 50);
  expect(pressed).toEqual(['Language', 'Delete account', 'Delete', 'Next', 'Next']);
});

test('a second tap counts only once a slow phone has shown what the first one changed', async () => {
  const onPress = jest.fn(() => jest.advanceTimersByTime(600));
  await render(<KeyButton label="Next" onPress={onPress} />);
  const key = screen.getByRole('button', { name: 'Next' });
  const from = performance.now();
  await tapView(key, from, 100);
  await tapView(key, from + 500, 100);
  expect(onPress).toHaveBeenCalledTimes(1);
  await tapView(key, from + 750, 100);
  expect(onPress).toHaveBeenCalledTimes(2);
});

test('a double tap beside a dialog only closes it', async () => {
  const onPress = jest.fn();
  const onCancel = jest.fn();
  const dialog = { title: '', message: '', confirmLabel: 'Delete', onConfirm: () => {}, onCancel };
  await render(
    <>
      <Press label="Delete account" onPress={onPress} />
      <ConfirmDialog visible inline {...dialog} />
    </>,
  );
  const button = screen.getByRole('button', { name: 'Delete account' });
  const [outside] = screen.container.queryAll(
    ({ props }) => props.accessible === false && props.onResponderRelease,
  );
  await tapView(button, 1000);
  await tapView(outside!, 5000);
  await tapView(button, 5200);
  expect(onCancel).toHaveBeenCalledTimes(1);
  expect(onPress).toHaveBeenCalledTimes(1);
});

function Fold() {
  const [open, setOpen] = useState(false);
  return <Press label="fold" aria-expanded={open} onPress={() => setOpen(!open)} />;
}

test("TalkBack's own action expands a button, and collapses it again", async () => {
  await render(<Fold />);
  for (const expanded of [false, true, false]) {
    const fold = screen.getByRole('button', { expanded });
    const [{ name }] = fold.props.accessibilityActions;
    await fireEvent(fold, 'accessibilityAction', { nativeEvent: { actionName: name } });
  }
});
