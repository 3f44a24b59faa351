import { mapPoint } from '@/tokens/layout';
import { mercatorPx } from '../viewGeometry';
import type { SignalEntry } from './signalSign';

const { disc, glyph } = mapPoint.signal;
/** So close together one sign's disc lies over the other's glyph. */
const coverPx = disc + glyph / 2;

/**
 * The signals that stand behind others, with their glyph under the other's disc. The selected one is
 * always in front, then the later ones.
 */
export function signalsBehind(entries: readonly SignalEntry[], zoom: number): Set<string> {
  const front: { x: number; y: number }[] = [];
  const behind = new Set<string>();
  const fromTop = [...entries].reverse().sort((a, b) => b.props.sel - a.props.sel);
  for (const { signalId, lng, lat } of fromTop) {
    const { x, y } = mercatorPx(lng, lat, zoom);
    if (front.some((above) => Math.hypot(above.x - x, above.y - y) < coverPx)) behind.add(signalId);
    else front.push({ x, y });
  }
  return behind;
}
