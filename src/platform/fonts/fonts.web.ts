import Medium from '@expo-google-fonts/manrope/500Medium/Manrope_500Medium.ttf';
import Bold from '@expo-google-fonts/manrope/700Bold/Manrope_700Bold.ttf';
import ExtraBold from '@expo-google-fonts/manrope/800ExtraBold/Manrope_800ExtraBold.ttf';
import { loadAsync } from 'expo-font';
import { useEffect, useState } from 'react';

/** A page that waits longer than this for its typeface is drawn without it. */
const patienceMs = 1000;

export const fontFiles = {
  'Manrope-Medium': Medium,
  'Manrope-Bold': Bold,
  'Manrope-ExtraBold': ExtraBold,
};

let settled = false;
const loading = Promise.race([
  loadAsync(fontFiles),
  new Promise((resolve) => setTimeout(resolve, patienceMs)),
])
  .catch(() => {})
  .then(() => {
    settled = true;
  });

/** Text is measured to fit its place, so the first screen waits for the letters it is drawn with. */
export function useFontsReady(): boolean {
  const [ready, setReady] = useState(settled);
  useEffect(() => {
    loading.then(() => setReady(true));
  }, []);
  return ready;
}

/** A browser knows it by the name of the typeface. */
export const phoneFont = 'Roboto, Arial, sans-serif';
