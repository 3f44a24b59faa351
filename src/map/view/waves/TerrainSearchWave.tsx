import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet } from 'react-native';
import type { LatLng } from '@/contract/calls';
import { fadeTo, play } from '@/foundation/ui/motion';
import { Text } from '@/foundation/ui/Text';
import { monotonicNow } from '@/platform/clock/clock';
import { AnimatedGeoJsonSource } from '@/platform/map/AnimatedGeoJsonSource';
import { MapMarker } from '@/platform/map/MapMarker';
import type { MapLayerProps, MapLngLat } from '@/platform/map/mapTypes';
import { duration, radius, rangeRing, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { mapSource } from '../drawOrder';
import { isText, numberProperty } from '../featureValues';
import { placeAbove } from '../flatMap';
import { sweepFill } from '../groundPaint';
import type { MapViewport } from '../mapFacts';
import { createTerrainSearchFrames, TERRAIN_SCAN_WAVE_MS, validRingRadius } from './terrainWave';
import type { TerrainSearchRun } from './useTerrainSearchRun';

type LinePaint = Extract<MapLayerProps, { type: 'line' }>['paint'];
const ringLayer = (kind: 'ghost' | 'edge', paint: LinePaint): MapLayerProps => ({
  id: `yoth-terrain-scan-ring-${kind}`,
  type: 'line',
  filter: isText('kind', kind),
  paint: { ...paint, 'line-opacity': numberProperty('opacity') },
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
  run: TerrainSearchRun | null;
  /** The scanner's range, or null if unknown, and its value before it last grew. */
  radiusM: number | null;
  previousRadiusM: number | null;
  player: LatLng;
  viewport: MapViewport;
  bearing: number;
};

/** The wave of a terrain search, followed by a ring that shows the scanner's range. */
export function TerrainSearchWave(props: Props) {
  const { run, radiusM, previousRadiusM, player, viewport, bearing } = props;
  const [frame] = useState(createTerrainSearchFrames);
  const startedAt = run?.startedAt ?? 0;
  return (
    <>
      <AnimatedGeoJsonSource
        id={mapSource.terrainWave}
        active={run !== null}
        restartKey={startedAt}
        compute={(now) =>
          frame({ startedAt, player, radiusM, previousRadiusM, bounds: viewport.bounds() }, now)
        }
        tolerance={0}
        layers={layers}
      />
      {run && validRingRadius(radiusM) && Number.isFinite(player.lat + player.lng) && (
        <RangeLabel
          key={run.token}
          place={placeAbove(player, radiusM, bearing)}
          radiusM={radiusM}
          shownAt={startedAt + TERRAIN_SCAN_WAVE_MS}
        />
      )}
    </>
  );
}

type RangeLabelProps = {
  place: MapLngLat;
  radiusM: number;
  /** When the ring is complete, as a monotonic time in milliseconds. */
  shownAt: number;
};

/** Shows the scanner's range at the top of its ring, and disappears with the ring. */
function RangeLabel({ place, radiusM, shownAt }: RangeLabelProps) {
  const { t } = useTranslation();
  const opacity = useRef(new Animated.Value(0)).current;

  useEffect(() => {
    const show = Animated.sequence([
      fadeTo(opacity, 1, { delay: Math.max(0, shownAt - monotonicNow()), dur: duration.fast }),
      fadeTo(opacity, 0, { delay: rangeRing.holdMs - duration.fast, dur: rangeRing.fadeMs }),
    ]);
    return play(show);
  }, [shownAt, opacity]);

  return (
    <MapMarker id="yoth-terrain-range-label" place={place} pressThrough>
      <Animated.View style={[styles.label, { opacity }]}>
        <Text style={styles.text} numberOfLines={1}>
          {t('map.rangeRing.label', { meters: Math.round(radiusM) })}
        </Text>
      </Animated.View>
    </MapMarker>
  );
}

const styles = StyleSheet.create({
  label: {
    height: reveal.tag.height,
    justifyContent: 'center',
    paddingHorizontal: space.md,
    borderRadius: radius.pill,
    backgroundColor: colors.surface,
  },
  text: { ...type.tag, color: colors.text },
});
