import { useEffect } from 'react';

const lookMs = 100;

/** The button with this label, if it can be pressed. */
function keyNamed(name: string, isInSheet: boolean): HTMLElement | undefined {
  const keys = document.querySelectorAll<HTMLElement>(
    isInSheet ? '[aria-modal="true"] button' : 'button',
  );
  return Array.from(keys).find((key) => key.ariaLabel === name && key.ariaDisabled !== 'true');
}

/**
 * Presses a button as soon as possible, for cases that show what follows a press. In the browser
 * only: on a phone, press it yourself.
 */
export function usePressed(name: string | null, isInSheet = true): void {
  useEffect(() => {
    if (name === null || typeof document === 'undefined') return;
    let before: HTMLElement | undefined;
    const timer = setInterval(() => {
      const key = keyNamed(name, isInSheet);
      // Wait for the next check: a button that has just been mounted does not react yet.
      if (key && key === before) {
        clearInterval(timer);
        key.click();
      }
      before = key;
    }, lookMs);
    return () => clearInterval(timer);
  }, [name, isInSheet]);
}
