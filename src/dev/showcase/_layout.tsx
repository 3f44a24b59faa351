import { Slot } from 'expo-router';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import '@/i18n/allTexts';
import '../caseServer';
import { FontScaleProvider } from '@/foundation/ui/FontScaleProvider';
import { useLocaleStore } from '@/i18n/localeStore';
import { useFontsReady } from '@/platform/fonts/fonts';

declare global {
  /** For tests: changes the language of the open page. */
  var speak: ((lang: 'en' | 'ru') => void) | undefined;
}
globalThis.speak = useLocaleStore.getState().setLang;

/** Provides fonts, texts and safe area insets for all cases. */
export default function ShowcaseLayout() {
  return (
    <SafeAreaProvider>
      <FontScaleProvider>{useFontsReady() && <Slot />}</FontScaleProvider>
    </SafeAreaProvider>
  );
}
