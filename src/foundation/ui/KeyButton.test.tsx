import { fireEvent, render, screen } from '@testing-library/react-native';
import { KeyButton, type KeyButtonProps } from './KeyButton';

jest.mock('@expo/vector-icons/Ionicons', () => 'Icon');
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
])('a key with %j takes %j', async (props, { presses, ...state }) => {
  const onPress = jest.fn();
  await render(<KeyButton label="Scan" onPress={onPress} {...props} />);
  const key = screen.getByLabelText('Scan');
  await fireEvent.press(key);
  expect(onPress).toHaveBeenCalledTimes(presses);
  expect(key.props.accessibilityState).toMatchObject(state);
});
