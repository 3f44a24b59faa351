import { mapPoint } from '@/tokens/layout';
import { mercatorPx } from '../viewGeometry';
import type { SignalEntry } from './signalSign';

const { disc, glyph } = mapPoint.signal;
/** So close together one sign's disc lies over the other's glyph. */
const coverPx = disc + glyph / 2;

/** The signals whose glyph is under the disc of a later one, and would show through it. */
export function coveredSignals(entries: readonly SignalEntry[], zoom: number): Set<string> {
  const places = entries.map(({ lng, lat }) => mercatorPx(lng, lat, zoom));
  const covered = entries.filter((_, i) =>
    places
      .slice(i + 1)
      .some((above) => Math.hypot(above.x - places[i]!.x, above.y - places[i]!.y) < coverPx),
  );
  return new Set(covered.map(({ signalId }) => signalId));
}
