import type { FeatureCollection, LineString, Polygon, Position } from 'geojson';
import type { ReadState } from '@/contract/mapPoints';
import {
  isValidPosition,
  lngLatCircleRing,
  STYLE_MAX_ZOOM,
  zoomWhereCircleRadiusReaches,
} from '@/points/geo';
import { areaBandOuterEdge, MAP_READOUT } from '../explore/pointSign';
import { geoJsonFeature } from './collections';
import { breathAt } from './halos';

/**
 * Rings run clockwise, and MapLibre moves a line with a positive offset to its right, which is
 * inward. So outward is negative.
 */
const AREA_RING_OUTWARD = -1;
const mostRings = 256;

export type AreaCircle = { lat: number; lng: number; radiusM: number };
export type AreaSign = AreaCircle & {
  id: string;
  inkGround: string;
  locality: boolean;
  selected: boolean;
  readState: ReadState;
};

export function areaOutwardOffset(px: number): number {
  return AREA_RING_OUTWARD * px;
}

export function usableAreaSigns<Area extends AreaCircle>(signs: readonly Area[]): Area[] {
  return signs.filter(
    (sign) => isValidPosition(sign) && Number.isFinite(sign.radiusM) && sign.radiusM > 0,
  );
}

const rings = new Map<string, Position[]>();

/** Cached, because the pulse needs the same few rings in every frame. */
function ringOf({ lat, lng, radiusM }: AreaCircle): Position[] {
  const key = `${lat.toFixed(6)}|${lng.toFixed(6)}|${radiusM}`;
  const known = rings.get(key);
  if (known) return known;
  const ring = lngLatCircleRing(lat, lng, radiusM, MAP_READOUT.area.ringSteps);
  if (rings.size >= mostRings) rings.delete(rings.keys().next().value as string);
  rings.set(key, ring);
  return ring;
}

type AreaFeature = {
  id: string;
  kind: 'fill' | 'ring';
  ink: string;
  locality: 0 | 1;
  sel: 0 | 1;
  readState: ReadState;
};

export function buildAreaSignFeatureCollection(
  signs: readonly AreaSign[],
): FeatureCollection<Polygon | LineString, AreaFeature> {
  const features = usableAreaSigns(signs).flatMap((sign) => {
    const ring = ringOf(sign);
    const part = (kind: AreaFeature['kind'], shape: Polygon | LineString) =>
      geoJsonFeature<Polygon | LineString, AreaFeature>(shape, {
        kind,
        id: sign.id,
        ink: sign.inkGround,
        locality: sign.locality ? 1 : 0,
        sel: sign.selected ? 1 : 0,
        readState: sign.readState,
      });
    return [
      part('fill', { type: 'Polygon', coordinates: [ring] }),
      part('ring', { type: 'LineString', coordinates: ring }),
    ];
  });
  return { type: 'FeatureCollection', features };
}

type AreaBreath = { id: string; ink: string; off: number; op: number };

/** The soft lines that expand from the edges of unread areas. */
export function buildAreaBreathFeatureCollection(
  signs: readonly AreaSign[],
  nowMs: number,
  frozenU: number | null = null,
): FeatureCollection<LineString, AreaBreath> {
  const features = usableAreaSigns(signs)
    .filter(({ readState }) => readState === 'NOT_STARTED')
    .map((sign) => {
      const { rise, opacity } = breathAt(sign.id, nowMs, frozenU);
      const edge = areaBandOuterEdge(sign.locality, sign.selected);
      const off = areaOutwardOffset(edge + rise);
      const edgeLine: LineString = { type: 'LineString', coordinates: ringOf(sign) };
      return geoJsonFeature(edgeLine, { id: sign.id, ink: sign.inkGround, off, op: opacity });
    });
  return { type: 'FeatureCollection', features };
}

export const EMPTY_AREA_BREATH_FC = buildAreaBreathFeatureCollection([], 0);

/** The zoom from which even the smallest area is large enough to be drawn as a field. */
export function areaSignsMinZoom(areas: readonly AreaCircle[]): number {
  const zooms = usableAreaSigns(areas).map(({ lat, radiusM }) =>
    zoomWhereCircleRadiusReaches(radiusM, lat, MAP_READOUT.area.minRadiusPx),
  );
  return zooms.length > 0 ? Math.max(...zooms) : STYLE_MAX_ZOOM;
}
