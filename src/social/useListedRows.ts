import { useCallback, useState } from 'react';
import { useTimeout } from '@/foundation/useTimeout';
import { gifts } from '@/tokens/screens';
import { mergePendingRows } from './gifts/giftWording';

type Ids = ReadonlySet<string>;
const none: Ids = new Set();
const withoutId = (ids: Ids, id: string): Ids => new Set([...ids].filter((each) => each !== id));

/**
 * Rows of a list from which the player takes things. A requested row stays in place during
 * refetches until it has faded out. `fresh` is the latest list; null until loaded.
 */
export function useListedRows<Row extends { id: string }>(fresh: readonly Row[] | null) {
  /** Ids of requested rows. */
  const [asked, setAsked] = useState(none);
  const [leaving, setLeaving] = useState(none);
  const [opened, setOpened] = useState(none);
  const [shown, setShown] = useState<{ of: readonly Row[] | null; rows: readonly Row[] }>({
    of: null,
    rows: [],
  });
  if (fresh && fresh !== shown.of) {
    setShown({ of: fresh, rows: mergePendingRows(shown.rows, fresh, asked) });
  }
  const letGo = (ids: readonly string[]) => setLeaving((now) => new Set([...now, ...ids]));
  return {
    rows: shown.rows,
    asked,
    leaving,
    ask: (ids: readonly string[]) => setAsked((now) => new Set([...now, ...ids])),
    /** The request failed: the row stays only while the latest list contains it. */
    leaveAlone: () => {
      setAsked(leaving);
      setShown(({ rows }) => ({ of: null, rows }));
    },
    letGo,
    /**
     * Gifts that a friend opened before they could be taken back. Their rows show this, and then
     * fade out.
     */
    opened,
    letGoOpened: (id: string) => {
      setOpened((now) => new Set([...now, id]));
      letGo([id]);
    },
    /** Call after the row has faded out. */
    drop: useCallback((id: string) => {
      setAsked((now) => withoutId(now, id));
      setLeaving((now) => withoutId(now, id));
      setShown((now) => ({ ...now, rows: now.rows.filter((row) => row.id !== id) }));
    }, []),
  };
}

/** The row that shows a temporary note. */
export function useRowNote() {
  const [note, setNote] = useState<{ id: string } | null>(null);
  useTimeout(() => setNote(null), note ? gifts.pending.errorMs : null, note);
  return {
    id: note?.id ?? null,
    show: (id: string) => setNote({ id }),
    /** Call before the next attempt: the note would still be visible after its success. */
    hide: () => setNote(null),
  };
}
