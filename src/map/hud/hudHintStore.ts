import { createPlayerStore } from '@/api/stores/createPlayerStore';

export type HudHint = 'level' | 'charge' | 'weather';

/** The open explanation. Opening another one replaces it. */
export const useHudHint = createPlayerStore<{ open: HudHint | null }>({ open: null });

export const openHudHint = (open: HudHint): void => useHudHint.setState({ open });

export const closeHudHint = (hint: HudHint): void =>
  useHudHint.setState((now) => (now.open === hint ? { open: null } : now));

export const toggleHudHint = (hint: HudHint): void =>
  useHudHint.setState(({ open }) => ({ open: open === hint ? null : hint }));
