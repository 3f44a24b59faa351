import { useRef, useState } from 'react';

/** For a sheet that ends by itself: what it leads to comes once it has slid out, and only once. */
export function useSheetEnd(onClose: () => void) {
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
