import { Share as NativeShare } from 'react-native';
import type { Share } from './shareTypes';

export const share: Share = {
  text: async (message, { title } = {}) => {
    const { action } = await NativeShare.share({ message, title }, { dialogTitle: title });
    return action === NativeShare.sharedAction;
  },
};
