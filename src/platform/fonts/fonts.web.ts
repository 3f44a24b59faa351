import { useEffect, useState } from 'react';

/** After this time the app renders without its font. */
const patienceMs = 1000;

/** The page loads the fonts in parallel with the app's code. */
const loading = Promise.race([
  document.fonts.ready,
  new Promise((resolve) => setTimeout(resolve, patienceMs)),
]);

/** Texts are measured to fit their width, so the first render waits for the font. */
export function useFontsReady(): boolean {
  const [ready, setReady] = useState(document.fonts.status === 'loaded');
  useEffect(() => {
    loading.then(() => setReady(true));
  }, []);
  return ready;
}

/** Browsers need the font's name. */
export const phoneFont = 'Roboto, Arial, sans-serif';
