export const SWEEP_UNKNOWN_GLYPH = '?';

export type PictureState = 'none' | 'loading' | 'loaded' | 'failed';

/** What stands for the creature: its picture, its letters, a question mark, or nothing for a moment. */
export type SweepGlyph = 'image' | 'held' | 'empty' | 'unknown' | 'letter';

type Moment = {
  picture: PictureState;
  letter: string;
  /** A candidate that the player does not have: its letters would give it away. */
  unowned: boolean;
  /** Another silhouette stays in view until this one is ready. */
  hold: boolean;
  timedOut: boolean;
};

export function sweepGlyphOf({ picture, letter, unowned, hold, timedOut }: Moment): SweepGlyph {
  if (picture === 'loaded') return 'image';
  const loading = picture === 'loading' && !timedOut;
  if (loading && hold) return 'held';
  if (letter === '' || (unowned && loading)) return 'empty';
  return unowned ? 'unknown' : 'letter';
}

export function sweepGlyphText(glyph: SweepGlyph, letters: string, unowned: boolean): string {
  if (glyph === 'unknown') return SWEEP_UNKNOWN_GLYPH;
  return glyph === 'letter' || (glyph === 'image' && !unowned) ? letters : '';
}
