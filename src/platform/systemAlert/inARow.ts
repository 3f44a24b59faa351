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
  const waiting: Alert[] = [];
  let isOpen = false;
  const showNext = () => {
    if (isOpen || !appState.isActive()) return;
    const alert = waiting.shift();
    if (!alert) return;
    isOpen = true;
    open(alert, () => {
      isOpen = false;
      showNext();
    });
  };
  appState.subscribe(showNext);
  return (...alert) => {
    waiting.push(alert);
    showNext();
  };
}
