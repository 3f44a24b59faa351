import { create } from 'zustand';
import { onPlayerChange } from '@/session/sessionStore';

/** A store that belongs to the player: the next one begins with the same initial state. */
export function createPlayerStore<State>(initial: State) {
  const useStore = create<State>()(() => initial);
  onPlayerChange(() => useStore.setState(initial));
  return useStore;
}
