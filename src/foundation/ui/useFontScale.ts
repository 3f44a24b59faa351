import { createContext, use } from 'react';
import { fontScaleCap } from '@/tokens/layout';

/**
 * The font scale of Android's settings. One provider at the root: each text would need a listener
 * otherwise.
 */
export const FontScale = createContext(1);
/**
 * Texts are fitted again when it changes. A slot that is only as wide as its text would not notice.
 */
export const WindowWidth = createContext(0);

/** The font scale up to a limit. Fixed heights for lines of text are multiplied by it. */
export const useFontScale = (maxFontScale = fontScaleCap.screen): number =>
  Math.min(use(FontScale), maxFontScale);
