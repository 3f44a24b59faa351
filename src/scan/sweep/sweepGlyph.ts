const SWEEP_UNKNOWN_GLYPH = '?';

export type PictureState = 'none' | 'loading' | 'loaded' | 'failed';

/**
 * What represents the creature: its image, its monogram, a question mark, or nothing for a short
 * time.
 */
type SweepGlyph = 'image' | 'held' | 'empty' | 'unknown' | 'letter';

type Moment = {
  picture: PictureState;
  letter: string;
  /** The player does not have this candidate, so a monogram would reveal its name. */
  unowned: boolean;
  /** Another silhouette stays visible until this one has loaded. */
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
