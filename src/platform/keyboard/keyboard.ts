import { Keyboard as NativeKeyboard } from 'react-native';
import type { Keyboard } from './keyboardTypes';

export const keyboard: Keyboard = {
  subscribe: (listener) => {
    const shown = NativeKeyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
      listener(endCoordinates.screenY),
    );
    const hidden = NativeKeyboard.addListener('keyboardDidHide', () => listener(null));
    return () => {
      shown.remove();
      hidden.remove();
    };
  },
};
