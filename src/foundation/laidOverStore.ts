import { create } from 'zustand';

/** How many sheets, dialogs and windows lie over the screens. */
const useLaidOver = create<{ count: number }>(() => ({ count: 0 }));

export const useIsLaidOver = (): boolean => useLaidOver(({ count }) => count > 0);

/** One more; the returned function takes it away. */
export function layOver(): () => void {
  useLaidOver.setState(({ count }) => ({ count: count + 1 }));
  return () => useLaidOver.setState(({ count }) => ({ count: count - 1 }));
}
