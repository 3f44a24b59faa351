import { create } from 'zustand';
import { onPlayerChange } from '@/session/sessionStore';

/** Creates a store that is reset to `initial` when another player signs in. */
export function createPlayerStore<State>(initial: State) {
  const useStore = create<State>()(() => initial);
  onPlayerChange(() => useStore.setState(initial));
  return useStore;
}
