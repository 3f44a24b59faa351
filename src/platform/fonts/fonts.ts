/** The font is built into the Android package, so it is always available. */
export function useFontsReady(): boolean {
  return true;
}

/** The system font, medium weight. */
export const phoneFont = 'sans-serif-medium';
