import { useRef, useState } from 'react';

/** Closes a sheet and runs a callback, once, after it has slid out. */
export function useCloseThen(onClose: () => void) {
  const [done, setDone] = useState(false);
  const after = useRef<(() => void) | null>(null);
  return {
    done,
    finish: (then: (() => void) | null = null) => {
      after.current = then;
      setDone(true);
    },
    onDismiss: () => {
      onClose();
      after.current?.();
      after.current = null;
    },
  };
}
