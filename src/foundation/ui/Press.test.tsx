import { act, render, screen } from '@testing-library/react-native';
import { StyleSheet, Text } from 'react-native';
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
