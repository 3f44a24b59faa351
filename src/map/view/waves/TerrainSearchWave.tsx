import { useEffect, useRef, useState } from 'react';
import { duration, rangeRing } from '@/foundation/tokens/layout';
import { colors } from '@/foundation/tokens/palette';
import { AnimatedMapSource } from '@/platform/map/AnimatedMapSource';
import { MapLayer } from '@/platform/map/MapLayer';
import type { MapLayerProps, MapMove } from '@/platform/map/mapTypes';
import type { LatLng } from '../../explore/geo';
import { emptyCollection } from '../collections';
import { mapSource } from '../drawOrder';
import { sweepFill } from '../groundPaint';
import type { MapFacts } from '../mapFacts';
import { RangeLabel } from './RangeLabel';
import { terrainScanFitStop } from './rangeFit';
import { createTerrainSearchFrames, TERRAIN_SCAN_WAVE_MS, validRingRadius } from './terrainWave';

type LinePaint = Extract<MapLayerProps, { type: 'line' }>['paint'];
const opacity = ['get', 'opacity'] as unknown as number;
const ringLayer = (kind: 'ghost' | 'edge', paint: LinePaint): MapLayerProps => ({
  id: `yoth-terrain-scan-ring-${kind}`,
  type: 'line',
  filter: ['==', ['get', 'kind'], kind],
  paint: { ...paint, 'line-opacity': opacity },
});

const layers: MapLayerProps[] = [
  {
    id: 'yoth-terrain-scan-wave-fill',
    type: 'fill',
    filter: ['==', ['geometry-type'], 'Polygon'],
    paint: sweepFill,
  },
  ringLayer('ghost', {
    'line-color': colors.textMuted,
    'line-width': rangeRing.ghostWidth,
    'line-dasharray': rangeRing.ghostDash,
  }),
  ringLayer('edge', { 'line-color': 'rgba(200, 235, 255, 0.5)', 'line-width': rangeRing.width }),
];

type Props = {
  /** Counts the player's searches; 0 before the first. */
  token: number;
  /** The scanner's range, when it is known, and what it was before it last grew. */
  radiusM: number | null;
  previousRadiusM: number | null;
  player: LatLng;
  facts: MapFacts;
  bearing: number;
  /** Parts of the view that lie under the HUD and the dock. */
  topInset: number;
  bottomInset: number;
  reduceMotion: boolean;
  /** Moves the camera so that the whole range is seen. */
  onMove: (stop: MapMove) => void;
};

/** A terrain search sweeps over the map, then shows how far the scanner reaches. */
export function TerrainSearchWave(props: Props) {
  const { token, radiusM, previousRadiusM, player, facts, bearing } = props;
  const latest = useRef(props);
  latest.current = props;
  const [run, setRun] = useState<{ token: number; startedAt: number } | null>(null);
  const [frame] = useState(createTerrainSearchFrames);

  useEffect(() => {
    if (token === 0) return;
    const stop = fitStop(latest.current);
    if (stop) latest.current.onMove({ ...stop, durationMs: duration.slow });
    const arrival = stop ? duration.slow : 0;
    // Without motion there is no wave, and the ring stands at once.
    const skipped = latest.current.reduceMotion ? TERRAIN_SCAN_WAVE_MS : 0;
    setRun({ token, startedAt: Date.now() + arrival - skipped });
  }, [token]);

  const startedAt = run?.startedAt ?? 0;
  return (
    <>
      <AnimatedMapSource
        id={mapSource.terrainWave}
        active={run !== null}
        restartKey={startedAt}
        compute={(now) =>
          frame({ startedAt, player, radiusM, previousRadiusM, bounds: facts.bounds }, now)
        }
        idleData={emptyCollection}
      >
        {layers.map((layer) => (
          <MapLayer key={layer.id} {...layer} />
        ))}
      </AnimatedMapSource>
      {run && validRingRadius(radiusM) && Number.isFinite(player.lat + player.lng) && (
        <RangeLabel
          key={run.token}
          player={player}
          radiusM={radiusM}
          bearing={bearing}
          shownAt={run.startedAt + TERRAIN_SCAN_WAVE_MS}
        />
      )}
    </>
  );
}

function fitStop({ player, radiusM, facts, topInset, bottomInset }: Props) {
  if (!validRingRadius(radiusM)) return null;
  const { bounds, zoom, bearing, width, height } = facts;
  const [west = 0, south = 0] = bounds.sw;
  const [east = 0, north = 0] = bounds.ne;
  return terrainScanFitStop({
    ...player,
    radiusM,
    centerLat: (south + north) / 2,
    centerLng: (west + east) / 2,
    zoom,
    bearingDeg: bearing,
    width,
    height,
    windowTop: topInset,
    windowBottom: height - bottomInset,
  });
}
