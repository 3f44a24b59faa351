import { useBackKey } from './useBackKey';

/** In a browser a window is a layer of the page, and shares the app's back key. */
export function useModalBack(open: boolean, onBack: () => void): { onRequestClose?: () => void } {
  useBackKey(open, onBack);
  return {};
}
