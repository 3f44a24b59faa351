import { useCallback, useRef, useState } from 'react';
import { useSession } from '@/session/sessionStore';

/** The task of a sheet: one request at a time, and when it is complete, the sheet closes. */
export function useSheetTask<Key extends string = 'main'>(onClose: () => void) {
  /** The button whose request is pending. */
  const [sending, setSending] = useState<Key | null>(null);
  // A second press may arrive before the buttons re-render as disabled.
  const isBusy = useRef(false);
  const [done, setDone] = useState(false);
  const after = useRef<(() => void) | null>(null);
  const mark = (key: Key | null) => {
    isBusy.current = key !== null;
    setSending(key);
  };
  return {
    sending,
    done,
    /** Call before a request. Returns false if another one is running, or the sheet is closing. */
    start: (key: Key): boolean => {
      if (isBusy.current || done) return false;
      mark(key);
      return true;
    },
    /** Call after a request if the sheet stays open. */
    end: () => mark(null),
    /** Closes the sheet, and calls `then` after it has slid out. Only the first call counts. */
    finish: (then: (() => void) | null = null) => {
      if (done) return;
      after.current = then;
      setDone(true);
    },
    /** Props of the `SheetModal`. */
    sheet: {
      visible: true,
      locked: sending !== null,
      done,
      onDismiss: () => {
        onClose();
        after.current?.();
        after.current = null;
      },
    },
  };
}

/** The sheet that is open over a screen. It closes when another player signs in. */
export function usePlayerSheet<Sheet>() {
  const identity = useSession((session) => session.identity);
  const [opened, setOpened] = useState<{ sheet: Sheet; identity: number } | null>(null);
  return {
    sheet: opened?.identity === identity ? opened.sheet : null,
    open: useCallback(
      (sheet: Sheet) => setOpened({ sheet, identity: useSession.getState().identity }),
      [],
    ),
    close: () => setOpened(null),
  };
}
