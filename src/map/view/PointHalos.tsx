import { useMemo } from 'react';
import { AnimatedGeoJsonSource } from '@/platform/map/AnimatedGeoJsonSource';
import { mapSource } from './drawOrder';
import { BREATH_FROZEN_U, buildPoiWaveFeatureCollection } from './halos';
import type { MapViewport } from './mapFacts';
import { breathingSigns, type MapSign, type SignSummary } from './mapSigns';
import { type PointClusterIndex, standalonePoiIdsInView } from './pointClusters';
import { haloLayers } from './signLayers';
import { useVisibleItems } from './useVisibleItems';
import { boundsContain } from './viewGeometry';

type Props = {
  signs: readonly SignSummary[];
  index: PointClusterIndex;
  unmerged: readonly MapSign[];
  viewport: MapViewport;
  reduceMotion: boolean;
};

/** Soft discs that pulse under the signs of unread points. Points inside clusters have none. */
export function PointHalos({ signs, index, unmerged, viewport, reduceMotion }: Props) {
  const { seen, isAny } = useVisibleItems(viewport, signs, (bounds, zoom) => {
    const alone = standalonePoiIdsInView(index, bounds, zoom);
    return signs.filter(
      (sign) => alone.has(sign.id) || ((sign.selected || sign.goal) && boundsContain(sign, bounds)),
    );
  });

  const still = useMemo(() => {
    if (!reduceMotion) return;
    return buildPoiWaveFeatureCollection(breathingSigns(unmerged), 0, BREATH_FROZEN_U);
  }, [unmerged, reduceMotion]);

  return (
    <AnimatedGeoJsonSource
      id={mapSource.halos}
      active={isAny && !reduceMotion}
      calm
      compute={(now) => buildPoiWaveFeatureCollection(seen.current, now)}
      idleData={still}
      layers={haloLayers}
    />
  );
}
