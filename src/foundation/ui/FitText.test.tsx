import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions, StyleSheet } from 'react-native';
import { FitText } from './FitText';
import { FontScaleProvider } from './FontScaleProvider';

const word = 'Word';
const texts = () => screen.getAllByText(word, { includeHiddenElements: true });
const sizeOf = (text: ReturnType<typeof texts>[number]): number =>
  StyleSheet.flatten(text.props.style).fontSize;

const draw = () =>
  render(
    <FitText style={{ fontSize: 20 }} minScale={0.5}>
      {word}
    </FitText>,
    { wrapper: FontScaleProvider },
  );

async function changeWindow(changes: { width?: number; scale?: number }): Promise<void> {
  const window = { ...Dimensions.get('window'), fontScale: 1, ...changes };
  await act(async () => Dimensions.set({ window, screen: window }));
}

/**
 * Lays out a slot that is as wide as its text, up to `most`, on a phone whose letters are squares.
 * Returns the font size that fits.
 */
async function fittedSize(most: number): Promise<number> {
  const { scale } = Dimensions.get('window');
  const widthOf = (text: ReturnType<typeof texts>[number]) =>
    word.length * (Math.ceil(sizeOf(text) * scale) / scale);
  const layOut = (view: unknown, width: number) =>
    fireEvent(view as never, 'layout', { nativeEvent: { layout: { width, height: 20 } } });
  await layOut(texts()[0]!.parent, Math.min(most, widthOf(texts()[0]!)));
  for (let step = 0; step < 5; step += 1) {
    for (const copy of texts().slice(1)) await layOut(copy, widthOf(copy));
  }
  return sizeOf(texts()[0]!);
}

it('fits a text again after the resolution of the screen has changed', async () => {
  const sizes = [];
  for (const scale of [4, 3]) {
    await changeWindow({ scale });
    const { unmount } = await draw();
    sizes.push(await fittedSize(61));
    await unmount();
  }
  expect(sizes).toEqual([15.25, 15]);
});

it('shows a text in full size again after the window has become wider', async () => {
  await changeWindow({ scale: 3, width: 320 });
  await draw();
  expect([await fittedSize(61), await fittedSize(61)]).toEqual([15, 15]);
  await changeWindow({ width: 412 });
  expect(await fittedSize(100)).toBe(20);
});
