/*
 * Computes the map shapes of terrain searches as pure functions of time. The player's own search
 * is a growing disc followed by a fading ring, and one closure keeps the last ring so that
 * unchanged frames share an object. Other players' searches are discs only, selected by the age of
 * their timestamps. For those, `now` must be epoch milliseconds, whereas for the own search it
 * must come from the same clock as `startedAt`.
 */
import type { Feature, FeatureCollection, LineString, Polygon } from 'geojson';
import type { LatLng } from '@/contract/calls';
import type { TerrainPulse } from '@/contract/mapPoints';
import {
  isValidPosition,
  lngLatCircleRing,
  terrainWaveMaxRadiusM,
  type VisibleBounds,
} from '@/points/geo';
import { rangeRing } from '@/tokens/layout';
import { emptyFeatureCollection, geoJsonFeature } from '../collections';
import { easeOutCubic } from '../halos';

/**
 * `useTerrainSearchRun` also subtracts this from its start time, so that with reduced motion the
 * search begins directly at the ring.
 */
export const TERRAIN_SCAN_WAVE_MS = 1720;
const TERRAIN_SCAN_RING_FADE_STEPS = 3;

const startRadiusM = 40;
const leastGrowthM = 900;
const leastRadiusM = 28;
const ringSteps = 88;
const opacityFrom = { own: 0.52, peer: 0.4 };
/** Tolerates small differences between the device clock and the server's. */
const peerSlackMs = { early: 2000, late: 200 };

type Wave = { opacity: number };
type RangeRing = { opacity: number; kind: 'edge' | 'ghost' };

/**
 * Rejects zero, negative, NaN and infinite values as well as null, and narrows the type so that
 * callers can calculate with the radius.
 */
export const validRingRadius = (radiusM: number | null): radiusM is number =>
  radiusM !== null && Number.isFinite(radiusM) && radiusM > 0;

function waveFeature({ lat, lng }: LatLng, radiusM: number, opacity: number) {
  const ring = lngLatCircleRing(lat, lng, Math.max(leastRadiusM, radiusM), ringSteps);
  const disc: Polygon = { type: 'Polygon', coordinates: [ring] };
  return geoJsonFeature(disc, { opacity });
}

/** The radius of a wave that runs beyond every corner of the view. */
function openWaveRadiusM({ lat, lng }: LatLng, bounds: VisibleBounds, u: number): number {
  const reach = terrainWaveMaxRadiusM(lat, lng, bounds);
  // The growth has a minimum so that the wave still visibly moves when the view is small: with a
  // reach of 500 m it ends at 40 + 900 = 940 m, with 3000 m at exactly 3000 m.
  return startRadiusM + u * Math.max(reach - startRadiusM, leastGrowthM);
}

export function terrainScanWaveFeatureCollection(
  lat: number,
  lng: number,
  radiusM: number,
  opacity: number,
): FeatureCollection<Polygon, Wave> {
  return { type: 'FeatureCollection', features: [waveFeature({ lat, lng }, radiusM, opacity)] };
}

export function peerTerrainWavesFeatureCollection(
  pulses: readonly TerrainPulse[],
  now: number,
  bounds: VisibleBounds,
): FeatureCollection<Polygon, Wave> {
  const features = pulses.flatMap((pulse) => {
    const age = now - Date.parse(pulse.scannedAt);
    // Written as a negation so that a NaN age from an unreadable date is dropped too; `age < 0 ||
    // age > …` would let it through.
    if (!(age >= 0 && age <= TERRAIN_SCAN_WAVE_MS)) return [];
    const u = easeOutCubic(age / TERRAIN_SCAN_WAVE_MS);
    // The opacity follows the eased progress, so these waves fade faster than the player's own: at
    // half time it is 0.125 × 0.4 = 0.05.
    return [waveFeature(pulse, openWaveRadiusM(pulse, bounds, u), (1 - u) * opacityFrom.peer)];
  });
  return { type: 'FeatureCollection', features };
}

/** Null if no search is recent enough for a wave. */
export function peerWavesFrame(
  pulses: readonly TerrainPulse[],
  now: number,
  bounds: VisibleBounds,
): FeatureCollection<Polygon, Wave> | null {
  const running = pulses.some(({ scannedAt }) => {
    const age = now - Date.parse(scannedAt);
    // Wider than the range in which a wave is drawn, so a search dated up to 2 s ahead keeps the
    // frames coming until its wave can start.
    return age >= -peerSlackMs.early && age <= TERRAIN_SCAN_WAVE_MS + peerSlackMs.late;
  });
  if (!running) return null;
  const waves = peerTerrainWavesFeatureCollection(pulses, now, bounds);
  // Within the tolerance there may be nothing to draw. The shared empty collection then avoids a
  // new object for each frame.
  return waves.features.length > 0 ? waves : emptyFeatureCollection;
}

/** A ring at the scanner's range, and one at its previous value if that was smaller. */
export function terrainScanRingFeatureCollection(
  lat: number,
  lng: number,
  radiusM: number,
  previousRadiusM: number | null,
  opacity: number,
): FeatureCollection<LineString, RangeRing> {
  const ring = (kind: RangeRing['kind'], radius: number): Feature<LineString, RangeRing> => ({
    type: 'Feature',
    properties: { opacity, kind },
    geometry: { type: 'LineString', coordinates: lngLatCircleRing(lat, lng, radius, ringSteps) },
  });
  const features = [ring('edge', radiusM)];
  if (validRingRadius(previousRadiusM) && previousRadiusM < radiusM) {
    features.push(ring('ghost', previousRadiusM));
  }
  return { type: 'FeatureCollection', features };
}

/** Stays at 1, then fades in steps; null once the ring is gone. */
export function terrainScanRingOpacity(
  elapsedMs: number,
  holdMs: number,
  fadeMs: number,
  steps = TERRAIN_SCAN_RING_FADE_STEPS,
): number | null {
  if (elapsedMs < holdMs) return 1;
  // Also keeps the division below from seeing a zero fade time; the ring then disappears right
  // after the hold.
  if (fadeMs <= 0 || elapsedMs >= holdMs + fadeMs) return null;
  const count = Math.max(1, Math.floor(steps));
  // Capped at the last step in case rounding lifts the product to `count`.
  const step = Math.min(count - 1, Math.floor(((elapsedMs - holdMs) / fadeMs) * count));
  // Three steps give 0.75, 0.5 and 0.25. Zero is never returned, because the end of the ring is
  // reported as null.
  return 1 - (step + 1) / (count + 1);
}

type TerrainSearchView = {
  startedAt: number;
  player: LatLng;
  /** The scanner's range, or null if unknown. */
  radiusM: number | null;
  previousRadiusM: number | null;
  bounds: VisibleBounds;
};

type SearchFrame = FeatureCollection<Polygon | LineString, Wave | RangeRing>;

/**
 * Frames of the player's own search: a disc expands to the range, then a ring stays there and
 * fades.
 */
export function createTerrainSearchFrames() {
  // Belongs to one call of the factory. Creating a new one for each frame would lose the cached
  // ring.
  let ring: { key: string; collection: SearchFrame } | null = null;

  return (view: TerrainSearchView, now: number): SearchFrame | null => {
    const { startedAt, player, radiusM, previousRadiusM, bounds } = view;
    const { lat, lng } = player;
    const elapsed = now - startedAt;
    const afterWave = elapsed - TERRAIN_SCAN_WAVE_MS;
    if (!isValidPosition(player)) {
      return afterWave > rangeRing.fadeMs ? null : emptyFeatureCollection;
    }
    // The start may lie in the future while the camera is still moving to the range.
    if (elapsed < 0) return emptyFeatureCollection;
    if (afterWave < 0) {
      const u = elapsed / TERRAIN_SCAN_WAVE_MS;
      const eased = easeOutCubic(u);
      // A range below 40 m leaves the disc at its starting size instead of shrinking it.
      const reached = validRingRadius(radiusM)
        ? startRadiusM + eased * Math.max(radiusM - startRadiusM, 0)
        : openWaveRadiusM(player, bounds, eased);
      return terrainScanWaveFeatureCollection(lat, lng, reached, (1 - u) * opacityFrom.own);
    }
    const opacity = terrainScanRingOpacity(afterWave, rangeRing.holdMs, rangeRing.fadeMs);
    if (!validRingRadius(radiusM) || opacity === null) return null;
    // Return the same object if nothing has changed, so that the map does not update its source.
    const key = [lat, lng, radiusM, previousRadiusM, opacity].join();
    // The opacity changes only in steps, so the key stays the same for many frames. The bounds are
    // left out because the ring does not depend on them.
    if (ring?.key !== key) {
      const collection = terrainScanRingFeatureCollection(
        lat,
        lng,
        radiusM,
        previousRadiusM,
        opacity,
      );
      ring = { key, collection };
    }
    return ring.collection;
  };
}
