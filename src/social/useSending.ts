import { useRef, useState } from 'react';

/** Lets only one request of a sheet run at a time. `sending` identifies its button. */
export function useSending<Key extends string>() {
  const [sending, setSending] = useState<Key | null>(null);
  // A second press may arrive before the buttons re-render as disabled.
  const isBusy = useRef(false);
  const mark = (key: Key | null) => {
    isBusy.current = key !== null;
    setSending(key);
  };
  return {
    sending,
    /** Returns false if another request is running. */
    start: (key: Key): boolean => {
      if (isBusy.current) return false;
      mark(key);
      return true;
    },
    end: () => mark(null),
  };
}
