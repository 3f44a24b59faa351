import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { colors } from '@/tokens/palette';
import { KeyButton, type KeyButtonProps } from './KeyButton';

jest.mock('@expo/vector-icons/Ionicons', () => 'Icon');
jest.mock('@/foundation/reduceMotion');
jest.mock('@expo/vector-icons/MaterialCommunityIcons', () => 'Icon');

test.each<[Partial<KeyButtonProps>, { presses: number; disabled: boolean; busy: boolean }]>([
  [{}, { presses: 1, disabled: false, busy: false }],
  [{ disabled: true }, { presses: 0, disabled: true, busy: false }],
  [
    { disabled: true, pressableWhenDisabled: true },
    { presses: 1, disabled: true, busy: false },
  ],
  [{ waiting: true }, { presses: 0, disabled: true, busy: true }],
  [{ held: true }, { presses: 0, disabled: true, busy: true }],
  [{ spinner: true }, { presses: 0, disabled: true, busy: true }],
  [{ busy: true }, { presses: 0, disabled: true, busy: true }],
])('a button with %j has %j', async (props, { presses, ...state }) => {
  const onPress = jest.fn();
  await render(<KeyButton label="Scan" onPress={onPress} {...props} />);
  const key = screen.getByLabelText('Scan');
  await fireEvent.press(key);
  expect(onPress).toHaveBeenCalledTimes(presses);
  expect(key.props.accessibilityState).toMatchObject(state);
});

test('a waiting button looks enabled only while it pulses', async () => {
  const ink = () => StyleSheet.flatten(screen.getByText('Scan').props.style).color;
  await render(<KeyButton label="Scan" onPress={() => {}} waiting />);
  expect(ink()).toBe(colors.onAction);
  jest.mocked(useReduceMotion).mockReturnValue(true);
  await screen.rerender(<KeyButton label="Scan" onPress={() => {}} waiting caps />);
  expect(ink()).toBe(colors.textMuted);
});
