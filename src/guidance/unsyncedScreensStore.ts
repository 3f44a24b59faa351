import { create } from 'zustand';
import { listOf, oneOf } from '@/contract/schema';
import { persistForPlayer } from '@/foundation/playerStorage';
import { UNTOLD_SCREENS_KEY } from '@/foundation/storageKeys';

/** Celebrations that each player sees only once. */
export type OnceScreen = 'kit' | 'week';

/** Screens that the player has seen, but the server has not confirmed. */
export const useUnsyncedScreens = create<{ screens: readonly OnceScreen[] }>()(() => ({
  screens: [],
}));

persistForPlayer(useUnsyncedScreens, UNTOLD_SCREENS_KEY, {
  load: (stored) => ({ screens: listOf(oneOf('kit', 'week')).read(stored) ?? [] }),
  save: ({ screens }) => screens,
});

export function setUntold(screen: OnceScreen, isUntold: boolean): void {
  const { screens } = useUnsyncedScreens.getState();
  if (screens.includes(screen) === isUntold) return;
  const others = screens.filter((other) => other !== screen);
  useUnsyncedScreens.setState({ screens: isUntold ? [...others, screen] : others });
}
