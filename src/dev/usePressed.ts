import { useEffect } from 'react';

const lookMs = 100;

/** The key of this name in the sheet that is open, if it can be pressed. */
function keyNamed(name: string): HTMLElement | undefined {
  const keys = document.querySelectorAll<HTMLElement>('[aria-modal="true"] button');
  return Array.from(keys).find((key) => key.ariaLabel === name && key.ariaDisabled !== 'true');
}

/**
 * Presses a key of the open sheet as soon as it can be: a case shows by itself what follows a press. On a phone
 * the finger is the developer's own.
 */
export function usePressed(name: string | null): void {
  useEffect(() => {
    if (name === null || typeof document === 'undefined') return;
    let before: HTMLElement | undefined;
    const timer = setInterval(() => {
      const key = keyNamed(name);
      // One that has only just come up does not react yet.
      if (key && key === before) {
        clearInterval(timer);
        key.click();
      }
      before = key;
    }, lookMs);
    return () => clearInterval(timer);
  }, [name]);
}
