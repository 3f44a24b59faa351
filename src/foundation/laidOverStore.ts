import { create } from 'zustand';

/** How many sheets, dialogs and windows lie over the screens. */
const useLaidOver = create<{ count: number }>(() => ({ count: 0 }));

export const useIsLaidOver = (): boolean => useLaidOver(({ count }) => count > 0);

/** One more; the returned function takes it away. */
export function layOver(): () => void {
  useLaidOver.setState(({ count }) => ({ count: count + 1 }));
  return () => useLaidOver.setState(({ count }) => ({ count: count - 1 }));
}

const makeWay = new Set<() => void>();

/** How something that lies over the screens makes way for what is to be seen beneath. */
export function canMakeWay(leave: () => void): () => void {
  makeWay.add(leave);
  return () => void makeWay.delete(leave);
}

/** A message or a link leads to a place: what covers the screens closes, the latest first. */
export function clearTheWay(): void {
  for (const leave of [...makeWay].reverse()) leave();
}
