import { createPhoneStore } from '@/foundation/phoneStore';
import { keepForPlayer } from '@/foundation/playerStorage';
import { UNTOLD_SCREENS_KEY } from '@/foundation/storageKeys';

/** The celebrations that each player sees once. */
export type OnceScreen = 'kit' | 'week';

/** Seen by the player, while the server may still take them for due. */
export const useUntoldScreens = createPhoneStore<{ screens: readonly OnceScreen[] }>(() => ({
  screens: [],
}));

const isOnceScreen = (screen: unknown): screen is OnceScreen =>
  screen === 'kit' || screen === 'week';

keepForPlayer(useUntoldScreens, UNTOLD_SCREENS_KEY, {
  load: (stored) => ({ screens: Array.isArray(stored) ? stored.filter(isOnceScreen) : [] }),
  save: ({ screens }) => screens,
});

export function setUntold(screen: OnceScreen, isUntold: boolean): void {
  const { screens } = useUntoldScreens.getState();
  if (screens.includes(screen) === isUntold) return;
  const others = screens.filter((other) => other !== screen);
  useUntoldScreens.setState({ screens: isUntold ? [...others, screen] : others });
}
