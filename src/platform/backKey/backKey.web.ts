import { router } from 'expo-router';
import { phoneState } from '../phone/phoneState.web';
import type { BackKey } from './backKey';

const handlers: (() => boolean)[] = [];

function press(): void {
  for (const handler of [...handlers].reverse()) if (handler()) return;
  if (router.canGoBack()) router.back();
  else phoneState.set({ away: true });
}

// Open dialogs handle Escape on the document and stop the event, so it does not arrive here.
window.addEventListener('keyup', (event) => {
  if (event.key === 'Escape' && !event.defaultPrevented) press();
});

export const backKey: BackKey = {
  subscribe: (handler) => {
    handlers.push(handler);
    return () => {
      const index = handlers.indexOf(handler);
      if (index >= 0) handlers.splice(index, 1);
    };
  },
};
