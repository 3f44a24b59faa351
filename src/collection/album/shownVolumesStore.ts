import { createPlayerStore } from '@/api/stores/createPlayerStore';
import type { ShownSnapshot } from './albumRise';

/** How the player last saw each volume, by its `shownKey`. The next player has seen none. */
const useShownVolumes = createPlayerStore<{ shown: ReadonlyMap<string, ShownSnapshot> }>({
  shown: new Map(),
});

export const useShownSnapshot = (key: string | null): ShownSnapshot | undefined =>
  useShownVolumes(({ shown }) => (key === null ? undefined : shown.get(key)));

export const rememberShown = (key: string, snapshot: ShownSnapshot): void =>
  useShownVolumes.setState(({ shown }) => ({ shown: new Map(shown).set(key, snapshot) }));
