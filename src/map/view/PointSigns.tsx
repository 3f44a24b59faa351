import type { Feature, FeatureCollection } from 'geojson';
import { useMemo } from 'react';
import { MapLayer } from '@/platform/map/MapLayer';
import { MapSource } from '@/platform/map/MapSource';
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
  /** The point whose flag is just popping in, and so is not drawn here. */
  appearingFlagId: string | null;
  onPress: (feature: Feature) => void;
};

/**
 * The points' signs: plain ones merge into clusters where they are dense; the goals of a search and the
 * target never do, and lie above.
 *
 * A phone's map shows nothing of a source before the letters of all its texts are there, which may be
 * never. So the clusters' counts are a source of their own: text must share none with a sign.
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
      {layers.map((layer) => (
        <MapLayer key={layer.id} {...layer} />
      ))}
    </MapSource>
  );
}
