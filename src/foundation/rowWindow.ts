/** Offset of a row in its list. Rows side by side have the same top and height. */
export type RowPlace = { top: number; height: number; left?: number };

/** `to` is exclusive. */
export type RowRange = { from: number; to: number };

/** The visible part of the list. */
export type RowView = { top: number; height: number };

/** Offsets of rows below one another. */
export function stackedRows(heights: readonly number[], gap = 0): RowPlace[] {
  let next = 0;
  return heights.map((height) => {
    const top = next;
    next += height + gap;
    return { top, height };
  });
}

/**
 * Rows are rendered this many viewport heights beyond each edge, so that a quick fling shows no
 * gaps.
 */
const screensAhead = 1.5;
/** Missing rows are added over this many frames, so a quicker fling adds more rows per frame. */
const framesToCatchUp = 6;

/** Expects rows in the order of their tops, for the binary search. */
function rowsBetween(places: readonly RowPlace[], top: number, bottom: number): RowRange {
  const firstThat = (fits: (place: RowPlace) => boolean) => {
    let [low, high] = [0, places.length];
    while (low < high) {
      const middle = (low + high) >> 1;
      if (fits(places[middle] as RowPlace)) high = middle;
      else low = middle + 1;
    }
    return low;
  };
  return {
    from: firstThat((place) => place.top + place.height > top),
    to: firstThat((place) => place.top >= bottom),
  };
}

/**
 * Returns the rows to render in the next frame, adding only a few. Returns the same range object if
 * none are missing.
 */
export function nextDrawnRows(
  places: readonly RowPlace[],
  drawn: RowRange,
  view: RowView,
): RowRange {
  const { height } = view;
  // A hidden list has no height. It keeps its rows for when it is shown again.
  if (height <= 0) return drawn;
  const last = places.at(-1);
  // After a list has become shorter, its old scroll offset may still be reported.
  const top = last ? Math.min(view.top, last.top + last.height - height) : 0;
  const seen = rowsBetween(places, top, top + height);
  if (seen.from === seen.to) return drawn;
  const beyond = screensAhead * height;
  const wanted = rowsBetween(places, top - beyond, top + height + beyond);

  // The list has jumped: render the visible rows first.
  if (drawn.to <= seen.from || drawn.from >= seen.to) {
    return { from: seen.from, to: Math.ceil((seen.from + seen.to) / 2) };
  }
  const from = Math.max(drawn.from, wanted.from);
  const to = Math.min(drawn.to, wanted.to);
  const above = from - wanted.from;
  const below = wanted.to - to;
  const hasShortage = above + below > 0;
  if (!hasShortage && from === drawn.from && to === drawn.to) return drawn;

  const few = Math.ceil(Math.max(above, below) / framesToCatchUp);
  return above > below ? { from: from - few, to } : { from, to: Math.min(wanted.to, to + few) };
}
