import { Slot } from 'expo-router';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import '@/i18n/allTexts';
import '../caseServer';
import { FontScaleProvider } from '@/foundation/ui/FontScaleProvider';
import { useLocaleStore } from '@/i18n/localeStore';
import { useFontsReady } from '@/platform/fonts/fonts';

declare global {
  /** Changes the language of the page that is open. */
  var speak: ((lang: 'en' | 'ru') => void) | undefined;
}
globalThis.speak = useLocaleStore.getState().setLang;

/** What every piece needs to be drawn: letters, words and the edges of the screen. */
export default function ShowcaseLayout() {
  return (
    <SafeAreaProvider>
      <FontScaleProvider>{useFontsReady() && <Slot />}</FontScaleProvider>
    </SafeAreaProvider>
  );
}
