import { create } from 'zustand';
import { waitForFocus } from './announce';

/** Number of open sheets, dialogs and modals. */
const useOpenOverlays = create<{ count: number }>(() => ({ count: 0 }));

export const useHasOpenOverlay = (): boolean => useOpenOverlays(({ count }) => count > 0);

/** Registers an open overlay. Returns the function that removes it. */
export function registerOverlay(): () => void {
  const changeCount = (by: 1 | -1) => {
    waitForFocus();
    useOpenOverlays.setState(({ count }) => ({ count: count + by }));
  };
  changeCount(1);
  return () => changeCount(-1);
}

const closers = new Set<() => void>();

/** Registers how to close an overlay. Returns the function that removes it. */
export function registerOverlayCloser(leave: () => void): () => void {
  closers.add(leave);
  return () => void closers.delete(leave);
}

/**
 * Closes all sheets and modals, topmost first, so that a notification or link can show its screen.
 */
export function dismissOverlays(): void {
  for (const leave of [...closers].reverse()) leave();
}
