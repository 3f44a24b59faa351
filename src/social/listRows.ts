type IdOf<Row> = (row: Row) => string;

/** The refetched list, with rows that are still fading out near their old positions. */
export function withLeavingRows<Row>(
  previous: readonly Row[],
  next: readonly Row[],
  leaving: ReadonlySet<string>,
  idOf: IdOf<Row>,
): Row[] {
  const rowsNow = [...next];
  previous.forEach((row, index) => {
    const id = idOf(row);
    if (leaving.has(id) && !next.some((other) => idOf(other) === id)) {
      rowsNow.splice(Math.min(index, rowsNow.length), 0, row);
    }
  });
  return rowsNow;
}

/**
 * Keeps the displayed order, and appends new rows. Rows in `kept` stay, even if the new list lacks
 * them.
 */
export function mergeRowsById<Row>(
  shown: readonly Row[],
  fresh: readonly Row[],
  kept: ReadonlySet<string>,
  idOf: IdOf<Row>,
): Row[] {
  const now = new Map(fresh.map((row) => [idOf(row), row]));
  const known = new Set(shown.map(idOf));
  const before = shown.flatMap((row) => now.get(idOf(row)) ?? (kept.has(idOf(row)) ? row : []));
  return [...before, ...fresh.filter((row) => !known.has(idOf(row)))];
}
