import { useEffect, useState } from 'react';

/** A page that waits longer than this for its typeface is drawn without it. */
const patienceMs = 1000;

/** The page fetches them while the app's code is on its way. */
const loading = Promise.race([
  document.fonts.ready,
  new Promise((resolve) => setTimeout(resolve, patienceMs)),
]);

/** Text is measured to fit its place, so the first screen waits for the letters it is drawn with. */
export function useFontsReady(): boolean {
  const [ready, setReady] = useState(document.fonts.status === 'loaded');
  useEffect(() => {
    loading.then(() => setReady(true));
  }, []);
  return ready;
}

/** A browser knows it by the name of the typeface. */
export const phoneFont = 'Roboto, Arial, sans-serif';
