import { appState } from '../appState/appState';
import type { SystemAlert } from './systemAlert';

type Alert = Parameters<SystemAlert>;
/** Call `gone` when the alert has closed, with or without a button press. */
type Open = (alert: Alert, gone: () => void) => void;

/**
 * Shows one alert at a time, and only while the app is in the foreground. Android would dismiss an
 * open alert when the next one opens.
 */
export function queueAlerts(open: Open): SystemAlert {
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
