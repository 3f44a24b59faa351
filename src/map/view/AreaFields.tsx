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
import { pressedId } from './pressedId';

/** A field may reach far into the next tile; one more, and its coordinates would not fit into one. */
const widestBuffer = 511;

type Props = {
  signs: readonly AreaSign[];
  fieldZoom: number;
  reduceMotion: boolean;
  onSelect: (id: string) => void;
};

/** Points that stand for a whole area, drawn as fields with soft breathing edges. */
export function AreaFields({ signs, fieldZoom, reduceMotion, onSelect }: Props) {
  const areas = useMemo(() => buildAreaSignFeatureCollection(signs), [signs]);
  const still = useMemo(
    () =>
      reduceMotion
        ? buildAreaBreathFeatureCollection(signs, 0, BREATH_FROZEN_U)
        : EMPTY_AREA_BREATH_FC,
    [signs, reduceMotion],
  );
  const unread = signs.some(({ readState }) => readState === 'NOT_STARTED');

  return (
    <>
      {unread && (
        <AnimatedGeoJsonSource
          id={mapSource.areasBreath}
          active={!reduceMotion}
          calm
          compute={(now) => buildAreaBreathFeatureCollection(signs, now)}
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
          onPress={(feature) => {
            const id = pressedId(feature);
            if (id) onSelect(id);
          }}
        >
          {areaLayers.map((layer) => (
            <MapLayer key={layer.id} {...layer} minzoom={fieldZoom} />
          ))}
        </MapSource>
      )}
    </>
  );
}
