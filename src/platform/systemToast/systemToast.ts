// biome-ignore lint/correctness/useReactNativePlatformComponents: the native app exists only for Android
import { ToastAndroid } from 'react-native';

/** Shows an Android toast. */
export function systemToast(text: string): void {
  ToastAndroid.show(text, ToastAndroid.SHORT);
}
