import type { Feature } from 'geojson';
import { useMemo } from 'react';
import { AnimatedGeoJsonSource } from '@/platform/map/AnimatedGeoJsonSource';
import { MapSource } from '@/platform/map/MapSource';
import type { MapLayerProps } from '@/platform/map/mapTypes';
import {
  type AreaSign,
  buildAreaBreathFeatureCollection,
  buildAreaSignFeatureCollection,
  EMPTY_AREA_BREATH_FC,
} from './areaSigns';
import { mapSource } from './drawOrder';
import { areaBreathLayer, areaLayers } from './groundPaint';
import { BREATH_FROZEN_U } from './halos';
import type { MapViewport } from './mapFacts';
import { useVisibleItems } from './useVisibleItems';
import { boundsContain } from './viewGeometry';

/**
 * Lets fields reach far into the next tile. With 512, the coordinates would overflow the tile
 * format.
 */
const widestBuffer = 511;

type Props = {
  signs: readonly AreaSign[];
  fieldZoom: number;
  viewport: MapViewport;
  reduceMotion: boolean;
  onPress: (feature: Feature) => void;
};

/** Points that cover a whole area, drawn as fields with soft pulsing edges. */
export function AreaFields({ signs, fieldZoom, viewport, reduceMotion, onPress }: Props) {
  const layers = useMemo(() => {
    const fromFieldZoom = (layer: MapLayerProps) => ({ ...layer, minzoom: fieldZoom });
    return { breath: [fromFieldZoom(areaBreathLayer)], fields: areaLayers.map(fromFieldZoom) };
  }, [fieldZoom]);
  const areas = useMemo(() => buildAreaSignFeatureCollection(signs), [signs]);
  const still = useMemo(
    () =>
      reduceMotion
        ? buildAreaBreathFeatureCollection(signs, 0, BREATH_FROZEN_U)
        : EMPTY_AREA_BREATH_FC,
    [signs, reduceMotion],
  );
  const unread = useMemo(
    () => signs.filter(({ readState }) => readState === 'NOT_STARTED'),
    [signs],
  );
  const { seen, isAny } = useVisibleItems(viewport, unread, (bounds) =>
    unread.filter((sign) => boundsContain(sign, bounds)),
  );

  return (
    <>
      {unread.length > 0 && (
        <AnimatedGeoJsonSource
          id={mapSource.areasBreath}
          active={isAny && !reduceMotion}
          calm
          compute={(now) => buildAreaBreathFeatureCollection(seen.current, now)}
          idleData={still}
          layers={layers.breath}
        />
      )}
      {areas.features.length > 0 && (
        <MapSource
          id={mapSource.areas}
          data={areas}
          buffer={widestBuffer}
          tolerance={0}
          onPress={onPress}
          layers={layers.fields}
        />
      )}
    </>
  );
}
