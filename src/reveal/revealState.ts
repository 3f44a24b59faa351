/** `still` stands in its place from the start; `finished` was playing until the player skipped. */
export type RevealState = 'still' | 'playing' | 'finished';

/** `none` shows the poster plainly; `still` with its light and stars at rest; `live` reveals it. */
export type StageMode = 'live' | 'still' | 'none';

/** For what is told in two words: whether the reveal runs, and whether it has run. */
export function revealStateOf({ live, finished }: { live: boolean; finished: boolean }) {
  if (live) return 'playing';
  return finished ? 'finished' : 'still';
}
