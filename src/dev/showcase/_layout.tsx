import { Slot } from 'expo-router';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import '@/i18n/allTexts';
import '../caseServer';
import { useFontsReady } from '@/platform/fonts/fonts';

/** What every piece needs to be drawn: letters, words and the edges of the screen. */
export default function ShowcaseLayout() {
  return <SafeAreaProvider>{useFontsReady() && <Slot />}</SafeAreaProvider>;
}
