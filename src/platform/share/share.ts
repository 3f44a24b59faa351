import { Share as NativeShare } from 'react-native';

export type Share = {
  /**
   * Opens the system's share sheet. Resolves to false if the system reports that the player closed
   * it without sharing. Rejects if the sheet did not open.
   */
  text(message: string, options?: { title?: string }): Promise<boolean>;
  /** The same, with a JPEG from the app's cache. */
  picture(uri: string, message: string): Promise<boolean>;
};

/** Time until the share sheet certainly covers the button that opened it. */
const coversMs = 1000;
let isOpening = false;

/** A double tap reaches the app before the share sheet does, and would open a second one. */
async function openOnce(open: () => Promise<boolean>): Promise<boolean> {
  if (isOpening) return false;
  isOpening = true;
  const free = () => {
    isOpening = false;
  };
  const timer = setTimeout(free, coversMs);
  try {
    return await open();
  } catch (error) {
    clearTimeout(timer);
    free();
    throw error;
  }
}

export const share: Share = {
  text: (message, { title } = {}) =>
    openOnce(async () => {
      const { action } = await NativeShare.share({ message, title }, { dialogTitle: title });
      return action === NativeShare.sharedAction;
    }),
  // React Native's `Share` ignores images on Android.
  picture: (url, message) =>
    openOnce(async () => {
      const { default: PictureShare } = await import('react-native-share');
      const { success } = await PictureShare.open({
        url,
        type: 'image/jpeg',
        message,
        // The library's default is English, and visible up to Android 9.
        title: '',
        failOnCancel: false,
      });
      return success;
    }),
};
