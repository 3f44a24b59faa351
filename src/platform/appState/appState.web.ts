import { phoneState } from '../phone/phoneState.web';
import type { AppActivity, AppStateFacility } from './appState';

/** "background" if the player left the app on the simulated phone, or if the tab is hidden. */
const activity = (): AppActivity =>
  phoneState.get().away || document.visibilityState === 'hidden' ? 'background' : 'active';

export const appState: AppStateFacility = {
  isActive: () => activity() === 'active',
  subscribe: (listener) => {
    let last = activity();
    const check = () => {
      const now = activity();
      if (now === last) return;
      last = now;
      listener(now);
    };
    const stopWatching = phoneState.subscribe(check);
    document.addEventListener('visibilitychange', check);
    return () => {
      stopWatching();
      document.removeEventListener('visibilitychange', check);
    };
  },
};
