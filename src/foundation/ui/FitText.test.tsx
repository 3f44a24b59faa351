import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions, StyleSheet } from 'react-native';
import { FitText } from './FitText';

const word = 'Word';
const texts = () => screen.getAllByText(word, { includeHiddenElements: true });
const sizeOf = (text: ReturnType<typeof texts>[number]): number =>
  StyleSheet.flatten(text.props.style).fontSize;

/** Returns the font size that fits a slot 61 wide, on a phone whose letters are squares. */
async function fittedSize(pixelRatio: number): Promise<number> {
  const window = { ...Dimensions.get('window'), scale: pixelRatio };
  await act(async () => Dimensions.set({ window, screen: window }));
  const { unmount } = await render(
    <FitText style={{ fontSize: 20 }} minScale={0.5}>
      {word}
    </FitText>,
  );
  const layOut = (view: unknown, width: number) =>
    fireEvent(view as never, 'layout', { nativeEvent: { layout: { width, height: 20 } } });
  await layOut(texts()[0]?.parent, 61);
  for (let copy = texts()[1]; copy; copy = texts()[1]) {
    await layOut(copy, word.length * (Math.ceil(sizeOf(copy) * pixelRatio) / pixelRatio));
  }
  const [shown] = texts();
  await unmount();
  return shown ? sizeOf(shown) : Number.NaN;
}

it('fits a text again after the resolution of the screen has changed', async () => {
  expect([await fittedSize(4), await fittedSize(3)]).toEqual([15.25, 15]);
});
