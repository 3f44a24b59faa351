import type { WalkPathPoint } from '@/contract/walks';
import { lngBeside } from '@/platform/location/metresBetween';

export type WalkPathDot = { x: number; y: number; intervalKey: string | null };
type Frame = { width: number; height: number; pad: number; minSpanM: number };

const metresPerDegree = 111_320;

const middle = (values: number[]) => (Math.min(...values) + Math.max(...values)) / 2;
const span = (values: number[]) => Math.max(...values) - Math.min(...values);

/** The points of a walk as dots of a drawing: north is up, and distances are true to scale. */
export function walkPathDots(
  points: readonly WalkPathPoint[],
  { width, height, pad, minSpanM }: Frame,
): WalkPathDot[] {
  const [first] = points;
  if (!first) return [];

  const lngs = points.map(({ lng }) => lngBeside(lng, first.lng));
  const meanLat = points.reduce((sum, { lat }) => sum + lat, 0) / points.length;
  const narrowing = Math.cos((meanLat * Math.PI) / 180);
  const east = lngs.map((lng) => lng * metresPerDegree * narrowing);
  const north = points.map(({ lat }) => lat * metresPerDegree);

  const scale = Math.min(
    Math.max(0, width - 2 * pad) / Math.max(span(east), minSpanM),
    Math.max(0, height - 2 * pad) / Math.max(span(north), minSpanM),
  );
  const [midEast, midNorth] = [middle(east), middle(north)];
  return points.map(({ epoch }, index) => ({
    x: width / 2 + (east[index]! - midEast) * scale,
    y: height / 2 - (north[index]! - midNorth) * scale,
    intervalKey: epoch?.intervalKey ?? null,
  }));
}
