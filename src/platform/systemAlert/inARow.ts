import { appState } from '../appState/appState';
import type { SystemAlert } from './systemAlertTypes';

type Alert = Parameters<SystemAlert>;
/** `gone` is to be called when the alert has left the screen, by a key or without one. */
type Open = (alert: Alert, gone: () => void) => void;

/**
 * Android closes an open alert when a newer one comes, as if nobody had answered. So each waits until the one
 * before is gone, and the app is in front.
 */
export function inARow(open: Open): SystemAlert {
  const waiting: { alert: Alert; gone: () => void }[] = [];
  let isOpen = false;
  const showNext = () => {
    if (isOpen || !appState.isActive()) return;
    const next = waiting.shift();
    if (!next) return;
    isOpen = true;
    open(next.alert, () => {
      isOpen = false;
      next.gone();
      showNext();
    });
  };
  appState.subscribe(showNext);
  return (...alert) =>
    new Promise((gone) => {
      waiting.push({ alert, gone });
      showNext();
    });
}
