import { Share as NativeShare } from 'react-native';
import type { Share } from './shareTypes';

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
