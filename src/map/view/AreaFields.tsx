import type { Feature } from 'geojson';
import { useMemo } from 'react';
import { AnimatedGeoJsonSource } from '@/platform/map/AnimatedGeoJsonSource';
import { MapLayer } from '@/platform/map/MapLayer';
import { MapSource } from '@/platform/map/MapSource';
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
        >
          <MapLayer {...areaBreathLayer} minzoom={fieldZoom} />
        </AnimatedGeoJsonSource>
      )}
      {areas.features.length > 0 && (
        <MapSource
          id={mapSource.areas}
          data={areas}
          buffer={widestBuffer}
          tolerance={0}
          onPress={onPress}
        >
          {areaLayers.map((layer) => (
            <MapLayer key={layer.id} {...layer} minzoom={fieldZoom} />
          ))}
        </MapSource>
      )}
    </>
  );
}
