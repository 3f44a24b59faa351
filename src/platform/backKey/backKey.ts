import { BackHandler } from 'react-native';

export type BackKey = {
  /**
   * The handler that was added last runs first. Return true to stop the others and the default,
   * which goes back one screen or closes the app. Returns the unsubscribe function.
   */
  subscribe(handler: () => boolean): () => void;
};

export const backKey: BackKey = {
  subscribe: (handler) => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
    return () => subscription.remove();
  },
};
