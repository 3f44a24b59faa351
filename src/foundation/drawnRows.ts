/** Where a row stands in its list. Rows side by side share their top and height. */
export type RowPlace = { top: number; height: number; left?: number };

/** `to` is the first row that no longer belongs to it. */
export type RowRange = { from: number; to: number };

/** What of the list is in view. */
export type RowView = { top: number; height: number };

/** Rows below one another. */
export function stackedRows(heights: readonly number[], gap = 0): RowPlace[] {
  let next = 0;
  return heights.map((height) => {
    const top = next;
    next += height + gap;
    return { top, height };
  });
}

/** Drawn beyond each edge of the view, in heights of it: a quick fling finds its rows there. */
const screensAhead = 1.5;
/** A shortage is made up for in so many frames: the quicker the fling, the more rows come in one. */
const framesToCatchUp = 6;

/** Of rows that lie in the order of their tops. */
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

/** The rows to draw in the next frame: few more than now. The same range when nothing is missing. */
export function nextDrawnRows(
  places: readonly RowPlace[],
  drawn: RowRange,
  view: RowView,
): RowRange {
  const { height } = view;
  // Out of sight, it is as it was when it comes back.
  if (height <= 0) return drawn;
  const last = places.at(-1);
  // A list that has become shorter has yet to tell that it stands higher.
  const top = last ? Math.min(view.top, last.top + last.height - height) : 0;
  const seen = rowsBetween(places, top, top + height);
  if (seen.from === seen.to) return drawn;
  const beyond = screensAhead * height;
  const wanted = rowsBetween(places, top - beyond, top + height + beyond);

  // The list has leapt: only what is in view matters now.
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
