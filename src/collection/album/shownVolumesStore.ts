import { createPlayerStore } from '@/api/stores/createPlayerStore';
import type { ShownSnapshot } from './albumRise';

/**
 * What each volume looked like when the player last saw it, by `shownKey`. Reset when another
 * player signs in.
 */
const useShownVolumes = createPlayerStore<{ shown: ReadonlyMap<string, ShownSnapshot> }>({
  shown: new Map(),
});

export const useShownSnapshot = (key: string | null): ShownSnapshot | undefined =>
  useShownVolumes(({ shown }) => (key === null ? undefined : shown.get(key)));

export const rememberShown = (key: string, snapshot: ShownSnapshot): void =>
  useShownVolumes.setState(({ shown }) => ({ shown: new Map(shown).set(key, snapshot) }));
