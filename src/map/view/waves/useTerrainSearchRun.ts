import { useEffect, useRef, useState } from 'react';
import { monotonicNow } from '@/platform/clock/clock';
import type { MapMove } from '@/platform/map/mapTypes';
import { duration, rangeRing } from '@/tokens/layout';
import type { MapBodyProps } from '../mapBodyProps';
import type { MapViewport } from '../mapFacts';
import type { MapFrame } from '../useMapFrame';
import { terrainScanFitStop } from './rangeFit';
import { TERRAIN_SCAN_WAVE_MS, validRingRadius } from './terrainWave';

type Input = MapBodyProps &
  MapFrame & {
    isReady: boolean;
    viewport: MapViewport;
    reduceMotion: boolean;
    /** Reserves the camera for the range for `ms`. `stop` is null if the range is already in view. */
    showRange: (stop: MapMove | null, ms: number) => void;
  };

export type TerrainSearchRun = { token: number; startedAt: number };

const ringMs = rangeRing.holdMs + rangeRing.fadeMs;

/**
 * The search that the map is showing. The camera first makes the range visible, then the wave
 * starts.
 */
export function useTerrainSearchRun(input: Input): TerrainSearchRun | null {
  const { terrainScanWaveToken: token = 0, isReady } = input;
  const latest = useRef(input);
  latest.current = input;
  const shown = useRef(0);
  const [run, setRun] = useState<TerrainSearchRun | null>(null);

  useEffect(() => {
    if (!isReady || token === shown.current) return;
    shown.current = token;
    const { coords: player, terrainScanRadiusM: radiusM = null, viewport } = latest.current;
    const { topInset, bottomInset, reduceMotion, showRange } = latest.current;
    const isRangeKnown = validRingRadius(radiusM);
    const window = { windowTop: topInset, windowBottom: viewport.height - bottomInset };
    const stop = isRangeKnown && terrainScanFitStop({ ...viewport, ...window, player, radiusM });
    const arrivalMs = stop ? duration.slow : 0;
    // With reduced motion there is no wave, and the ring appears at once.
    const ringAfterMs = reduceMotion ? 0 : arrivalMs + TERRAIN_SCAN_WAVE_MS;
    const endsAfterMs = ringAfterMs + ringMs;
    if (isRangeKnown) showRange(stop ? { ...stop, durationMs: arrivalMs } : null, endsAfterMs);
    setRun({ token, startedAt: monotonicNow() + ringAfterMs - TERRAIN_SCAN_WAVE_MS });
    const timer = setTimeout(() => setRun(null), endsAfterMs);
    return () => {
      clearTimeout(timer);
      setRun(null);
    };
  }, [token, isReady]);

  return run;
}
