import type { LatLng } from '@/contract/calls';
import { radians } from '@/points/geo';
import type { MapDockLayout, MapHudLayout } from '@/tokens/dock';
import { mapDock, mapPoint, screenGutter, space } from '@/tokens/layout';
import { newbieWeek } from '@/tokens/screens';
import { offsetPx } from '../flatMap';
import type { MapViewport } from '../mapFacts';
import { signalAppearAt } from './signalSign';

/**
 * The part of the screen in which a signal counts as visible, in pixels from the top left corner.
 */
type SignalEdgeZone = { left: number; top: number; right: number; bottom: number };
type ScreenPoint = { x: number; y: number };

const { disc, pip } = mapPoint.signal;
/**
 * On a tilted map, positions further below the centre than this many view heights are behind the
 * camera.
 */
const behindHeights = 1.4;
const pipSamples = 20;

export function signalZoneTop({ row2Bottom }: Pick<MapHudLayout, 'row2Bottom'>): number {
  return row2Bottom + space.sm;
}

/** The newbie week's chip is below the second row while it is shown. */
export function signalPipZoneTop(
  hud: Pick<MapHudLayout, 'row2Bottom'>,
  newbieChipShown: boolean,
): number {
  return signalZoneTop(hud) + (newbieChipShown ? newbieWeek.chip.height + space.sm : 0);
}

/** The part of the screen without HUD and map buttons; null if nothing is left. */
export function signalEdgeZone(
  hud: Pick<MapHudLayout, 'row2Bottom'>,
  dock: Pick<MapDockLayout, 'locateBottom' | 'compassBottom'>,
  width: number,
  height: number,
  { newbieChip = false, compass = false } = {},
): SignalEdgeZone | null {
  if (!(width > 0 && height > 0)) return null;
  const zone = {
    left: screenGutter,
    top: signalPipZoneTop(hud, newbieChip),
    right: width - screenGutter,
    bottom: height - (compass ? dock.compassBottom : dock.locateBottom) - mapDock.fab - space.sm,
  };
  return zone.right > zone.left && zone.bottom > zone.top ? zone : null;
}

type MapLook = Pick<MapViewport, 'center' | 'zoom' | 'bearing' | 'pitch' | 'width' | 'height'>;

/**
 * The screen position of a place, or null if only the map can compute it. On a tilted map it covers
 * only places far behind the camera, for which MapLibre may return a mirrored point in front of it.
 */
export function pointOnScreen(place: LatLng, look: MapLook): ScreenPoint | null {
  const { center, zoom, bearing, pitch, width, height } = look;
  const { x, y } = offsetPx(center, place, zoom, bearing);
  if (pitch > 0 && !(y > behindHeights * height)) return null;
  return { x: width / 2 + x, y: height / 2 + y * Math.cos(radians(pitch)) };
}

/** A circle on the screen that pips must not cover, such as the player's sign. */
export type KeptFree = ScreenPoint & { r: number };

const clearance = pip.r + mapPoint.edge + space.xs;
const stepDeg = 4;
/** Try the exact direction first, then larger and larger angles to both sides. */
const turns = [0, ...Array.from({ length: 180 / stepDeg }, (_, i) => (i + 1) * stepDeg)].flatMap(
  (turn) => [radians(turn), radians(-turn)],
);

/**
 * The position on the zone's edge of a pip for a signal outside the zone. Null if the signal's sign
 * reaches into the zone: the pip would cover it. Avoids the `keptFree` circles.
 */
export function signalEdgePipCenter(
  { x, y }: ScreenPoint,
  { left, top, right, bottom }: SignalEdgeZone,
  keptFree: readonly KeptFree[] = [],
): ScreenPoint | null {
  if (!Number.isFinite(x) || !Number.isFinite(y)) return null;
  const outside = Math.hypot(Math.max(left - x, 0, x - right), Math.max(top - y, 0, y - bottom));
  if (outside < disc) return null;
  const middle = { x: (left + right) / 2, y: (top + bottom) / 2 };
  const reach = (extent: number, along: number) =>
    along === 0 ? Number.POSITIVE_INFINITY : Math.max(0, extent / 2 - pip.r) / Math.abs(along);
  const towards = (turn: number): ScreenPoint => {
    const [sin, cos] = [Math.sin(turn), Math.cos(turn)];
    const dx = (x - middle.x) * cos - (y - middle.y) * sin;
    const dy = (x - middle.x) * sin + (y - middle.y) * cos;
    const scale = Math.min(reach(right - left, dx), reach(bottom - top, dy));
    return { x: middle.x + dx * scale, y: middle.y + dy * scale };
  };
  const isClear = (place: ScreenPoint) =>
    keptFree.every((one) => Math.hypot(one.x - place.x, one.y - place.y) >= one.r + clearance);
  for (const turn of turns) {
    const place = towards(turn);
    if (isClear(place)) return place;
  }
  return towards(0);
}

/** The same for several signals. Their pips do not cover each other. */
export function signalEdgePipCenters(
  signals: readonly (ScreenPoint | null)[],
  zone: SignalEdgeZone,
  keptFree: readonly KeptFree[],
): (ScreenPoint | null)[] {
  const taken = [...keptFree];
  return signals.map((signal) => {
    const center = signal && signalEdgePipCenter(signal, zone, taken);
    if (center) taken.push({ ...center, r: pip.r });
    return center;
  });
}

/**
 * The pop-in animation of the sign as interpolation points, for animations on the native driver.
 */
export function signalPipAppearCurve(): { input: number[]; scale: number[]; glyph: number[] } {
  const input = Array.from({ length: pipSamples + 1 }, (_, i) => i / pipSamples);
  const shapes = input.map(signalAppearAt);
  return {
    input,
    scale: shapes.map(({ discR }) => discR / disc),
    glyph: shapes.map(({ glyphOp }) => glyphOp),
  };
}
