/** `still` was never animated. `finished` was playing, and has ended or was skipped. */
export type RevealState = 'still' | 'playing' | 'finished';

/**
 * `none` shows only the poster, `still` adds light and stars without animation, and `live` plays
 * the reveal.
 */
export type StageMode = 'live' | 'still' | 'none';

/** Converts two flags, "is running" and "has finished", to a reveal state. */
export function revealStateOf({
  live,
  finished,
}: {
  live: boolean;
  finished: boolean;
}): RevealState {
  if (live) return 'playing';
  return finished ? 'finished' : 'still';
}
