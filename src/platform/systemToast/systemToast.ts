// biome-ignore lint/correctness/useReactNativePlatformComponents: the native app is Android's alone.
import { ToastAndroid } from 'react-native';

/** Shows an Android toast. */
export function systemToast(text: string): void {
  ToastAndroid.show(text, ToastAndroid.SHORT);
}
