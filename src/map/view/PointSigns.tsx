import type { Feature, FeatureCollection } from 'geojson';
import { useMemo } from 'react';
import { MapLayer } from '@/platform/map/MapLayer';
import { MapSource } from '@/platform/map/MapSource';
import { mapLayers } from '@/platform/map/mapLayers';
import type { MapLayerProps } from '@/platform/map/mapTypes';
import { touchMin } from '@/tokens/layout';
import { mapSource } from './drawOrder';
import {
  clusteredSignCollections,
  isGoal,
  isTarget,
  type MapSign,
  signCollection,
} from './mapSigns';
import type { PointClusterIndex } from './pointClusters';
import { clusterCountLayer, clusterLayers, flagFilter, pointSignLayers } from './signLayers';

const hitbox = touchMin / 2;

type Props = {
  signs: readonly MapSign[];
  index: PointClusterIndex;
  clusterStep: number;
  fieldZoom: number;
  countFont: string[];
  /** The point whose flag is being animated by another source, so that this one leaves it out. */
  appearingFlagId: string | null;
  onPress: (feature: Feature) => void;
};

/**
 * The signs of points. Plain ones merge into clusters; goals and the target never do, and are drawn
 * above.
 *
 * MapLibre Native draws nothing of a source until the glyphs of all its labels have loaded, which
 * may never happen. Never put labels and signs into one source: cluster counts have their own.
 */
export function PointSigns(props: Props) {
  const { signs, index, clusterStep, fieldZoom, countFont, appearingFlagId, onPress } = props;
  const { plain, counts } = useMemo(
    () => clusteredSignCollections(signs, index, clusterStep),
    [signs, index, clusterStep],
  );
  const goals = useMemo(() => signCollection(signs.filter(isGoal)), [signs]);
  const target = useMemo(() => signCollection(signs.filter(isTarget)), [signs]);

  const layers = useMemo(() => {
    const options = { fieldZoom, flags: flagFilter(appearingFlagId) };
    return {
      plain: [...clusterLayers(mapSource.points), ...pointSignLayers(mapSource.points, options)],
      goals: pointSignLayers(mapSource.goal, options),
      target: pointSignLayers(mapSource.target, { ...options, glow: true }),
    };
  }, [fieldZoom, appearingFlagId]);
  const countLayer = useMemo(() => clusterCountLayer(countFont), [countFont]);

  return (
    <>
      <Signs id={mapSource.points} data={plain} layers={layers.plain} onPress={onPress} />
      <MapSource id={mapSource.clusterCounts} data={counts}>
        <MapLayer {...countLayer} />
      </MapSource>
      <Signs id={mapSource.goal} data={goals} layers={layers.goals} onPress={onPress} />
      <Signs id={mapSource.target} data={target} layers={layers.target} onPress={onPress} />
    </>
  );
}

type SignsProps = {
  id: string;
  data: FeatureCollection;
  layers: readonly MapLayerProps[];
  onPress: (feature: Feature) => void;
};

function Signs({ id, data, layers, onPress }: SignsProps) {
  return (
    <MapSource id={id} data={data} hitbox={hitbox} onPress={onPress}>
      {mapLayers(layers)}
    </MapSource>
  );
}
