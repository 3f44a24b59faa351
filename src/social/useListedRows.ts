import { useCallback, useEffect, useState } from 'react';
import { gifts } from '@/tokens/screens';
import { mergePendingRows } from './gifts/giftWording';

type Ids = ReadonlySet<string>;
const none: Ids = new Set();
const withoutId = (ids: Ids, id: string): Ids => new Set([...ids].filter((each) => each !== id));

/**
 * The rows of a list from which the player takes things. Those that were asked for stay in place, whatever is read
 * meanwhile, until they have faded out. `fresh`: as read last; null while it is not known.
 */
export function useListedRows<Row extends { id: string }>(fresh: readonly Row[] | null) {
  /** Asked for. */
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
    /** It could not be had: it stays only as long as the list has it, which may have been read meanwhile. */
    leaveAlone: () => {
      setAsked(leaving);
      setShown(({ rows }) => ({ of: null, rows }));
    },
    letGo,
    /** Gifts that could not be taken back any more: they say so, and leave. */
    opened,
    letGoOpened: (id: string) => {
      setOpened((now) => new Set([...now, id]));
      letGo([id]);
    },
    /** It has faded out. */
    drop: useCallback((id: string) => {
      setAsked((now) => withoutId(now, id));
      setLeaving((now) => withoutId(now, id));
      setShown((now) => ({ ...now, rows: now.rows.filter((row) => row.id !== id) }));
    }, []),
  };
}

/** On which row a note stands, for a short while. */
export function useRowNote() {
  const [note, setNote] = useState<{ id: string } | null>(null);
  useEffect(() => {
    if (!note) return;
    const timer = setTimeout(() => setNote(null), gifts.pending.errorMs);
    return () => clearTimeout(timer);
  }, [note]);
  return { id: note?.id ?? null, show: (id: string) => setNote({ id }) };
}
