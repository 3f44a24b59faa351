import { useWindowDimensions } from 'react-native';

/** The player's text size, as far as a screen follows it. Slots for lines of text grow by it. */
export const useFontScale = (maxFontScale: number): number =>
  Math.min(useWindowDimensions().fontScale, maxFontScale);
