import { Keyboard as NativeKeyboard } from 'react-native';

export type Keyboard = {
  /**
   * Calls the listener with the keyboard's distance from the top of the window after every change.
   * Null while the keyboard is closed. Returns the unsubscribe function.
   */
  subscribe(listener: (top: number | null) => void): () => void;
};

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
