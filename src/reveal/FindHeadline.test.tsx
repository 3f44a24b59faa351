import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Animated, StyleSheet } from 'react-native';
import { ScrolledContext } from '@/foundation/ui/autoScrollContext';
import { FindHeadline } from './FindHeadline';

const text = 'Северный папоротник дарит подарок';

test.each([
  { lines: 'one line', height: 36, scrolled: 10, opacity: 1 },
  { lines: 'one line', height: 36, scrolled: 20, opacity: 0 },
  { lines: 'two lines', height: 50, scrolled: 0, opacity: 1 },
  { lines: 'two lines', height: 50, scrolled: 10, opacity: 0 },
])(
  'a headline of $lines has opacity $opacity after scrolling by $scrolled, so that it is never cut off',
  async ({ height, scrolled, opacity }) => {
    const offset = new Animated.Value(0);
    await render(
      <ScrolledContext value={offset}>
        <FindHeadline text={text} state="still" />
      </ScrolledContext>,
    );
    const whole = screen.getByRole('heading', { name: text }).parent!;
    await fireEvent(whole, 'layout', { nativeEvent: { layout: { height } } });
    await act(async () => offset.setValue(scrolled));
    expect(StyleSheet.flatten(whole.props.style).opacity).toBe(opacity);
  },
);
