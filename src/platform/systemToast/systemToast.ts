// biome-ignore lint/correctness/useReactNativePlatformComponents: the native app is Android's alone.
import { ToastAndroid } from 'react-native';

/** A short line that the phone itself shows over the app. */
export function systemToast(text: string): void {
  ToastAndroid.show(text, ToastAndroid.SHORT);
}
