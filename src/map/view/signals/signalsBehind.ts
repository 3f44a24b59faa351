import { mapPoint } from '@/tokens/layout';
import { mercatorPx } from '../viewGeometry';
import type { SignalEntry } from './signalSign';

const { disc, glyph } = mapPoint.signal;
/** Closer than this, the disc of one sign covers the other's glyph. */
const coverPx = disc + glyph / 2;

/**
 * The signals whose glyph is covered by another sign's disc. The selected signal is always in
 * front, followed by the latest ones.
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
