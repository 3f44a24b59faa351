import { useEffect } from 'react';

const lookMs = 100;

/** The button with this label in the open sheet, if it can be pressed. */
function keyNamed(name: string): HTMLElement | undefined {
  const keys = document.querySelectorAll<HTMLElement>('[aria-modal="true"] button');
  return Array.from(keys).find((key) => key.ariaLabel === name && key.ariaDisabled !== 'true');
}

/**
 * Presses a button of the open sheet as soon as possible, for cases that show what follows a press.
 * In the browser only: on a phone, press it yourself.
 */
export function usePressed(name: string | null): void {
  useEffect(() => {
    if (name === null || typeof document === 'undefined') return;
    let before: HTMLElement | undefined;
    const timer = setInterval(() => {
      const key = keyNamed(name);
      // Wait for the next check: a button that has just been mounted does not react yet.
      if (key && key === before) {
        clearInterval(timer);
        key.click();
      }
      before = key;
    }, lookMs);
    return () => clearInterval(timer);
  }, [name]);
}
