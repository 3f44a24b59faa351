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

export const share: Share = {
  text: async (message, { title } = {}) => {
    const { action } = await NativeShare.share({ message, title }, { dialogTitle: title });
    return action === NativeShare.sharedAction;
  },
  // React Native's `Share` ignores images on Android.
  picture: async (url, message) => {
    const { default: PictureShare } = await import('react-native-share');
    const { success } = await PictureShare.open({
      url,
      type: 'image/jpeg',
      message,
      failOnCancel: false,
    });
    return success;
  },
};
