import { phoneState, watchPhone } from '../phone/phoneState.web';
import type { Network } from './network';

const isOnline = () => navigator.onLine && phoneState.get().settings.online;

export const network: Network = {
  isOnline,
  subscribe: (listener) => {
    let last = isOnline();
    const check = () => {
      if (isOnline() === last) return;
      last = !last;
      listener(last);
    };
    const stopWatching = watchPhone(() => phoneState.get().settings.online, check);
    window.addEventListener('online', check);
    window.addEventListener('offline', check);
    return () => {
      stopWatching();
      window.removeEventListener('online', check);
      window.removeEventListener('offline', check);
    };
  },
};
