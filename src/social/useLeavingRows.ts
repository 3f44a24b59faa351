import { useCallback, useState } from 'react';

type Ids = ReadonlySet<string>;
type Rows<Row> = {
  /** The latest list from the server. */
  of: readonly Row[];
  shown: readonly Row[];
  leaving: Ids;
};

/**
 * The rows to show. A row that is missing from the latest list fades out in place before the rows
 * below close up. While `holds` is true, all rows stay.
 */
export function useLeavingRows<Row>(
  latest: readonly Row[],
  idOf: (row: Row) => string,
  merge: (previous: readonly Row[], next: readonly Row[], leaving: Ids) => Row[],
  holds = false,
) {
  const [rows, setRows] = useState<Rows<Row>>({ of: latest, shown: latest, leaving: new Set() });
  if (latest !== rows.of && !holds) {
    const here = new Set(latest.map(idOf));
    const leaving = new Set(rows.shown.map(idOf).filter((id) => !here.has(id)));
    setRows({ of: latest, shown: merge(rows.shown, latest, leaving), leaving });
  }
  const drop = useCallback(
    (gone: string) =>
      setRows((now) => ({
        ...now,
        shown: now.shown.filter((row) => idOf(row) !== gone || !now.leaving.has(gone)),
        leaving: new Set([...now.leaving].filter((id) => id !== gone)),
      })),
    [idOf],
  );
  return { shown: rows.shown, leaving: rows.leaving, drop };
}
