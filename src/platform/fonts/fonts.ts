/** The app's typeface is built into the package and known to the system from the start. */
export function useFontsReady(): boolean {
  return true;
}

/** The phone's own typeface, in its medium weight. */
export const phoneFont = 'sans-serif-medium';
