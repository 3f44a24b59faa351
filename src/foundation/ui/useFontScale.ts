import { useWindowDimensions } from 'react-native';
import { fontScaleCap } from '@/tokens/layout';

/** The player's text size, as far as a screen follows it. Slots for lines of text grow by it. */
export const useFontScale = (maxFontScale = fontScaleCap.screen): number =>
  Math.min(useWindowDimensions().fontScale, maxFontScale);
