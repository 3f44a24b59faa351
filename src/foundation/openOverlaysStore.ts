import { create } from 'zustand';

/** Number of open sheets, dialogs and modals. */
const useLaidOver = create<{ count: number }>(() => ({ count: 0 }));

export const useHasOpenOverlay = (): boolean => useLaidOver(({ count }) => count > 0);

/** Registers an open overlay. Returns the function that removes it. */
export function registerOverlay(): () => void {
  useLaidOver.setState(({ count }) => ({ count: count + 1 }));
  return () => useLaidOver.setState(({ count }) => ({ count: count - 1 }));
}

const makeWay = new Set<() => void>();

/** Registers how to close an overlay. Returns the function that removes it. */
export function canMakeWay(leave: () => void): () => void {
  makeWay.add(leave);
  return () => void makeWay.delete(leave);
}

/**
 * Closes all sheets and modals, topmost first, so that a notification or link can show its screen.
 */
export function dismissOverlays(): void {
  for (const leave of [...makeWay].reverse()) leave();
}
