import type { Feature } from 'geojson';
import { useMemo } from 'react';
import { MapSource } from '@/platform/map/MapSource';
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
import { clusterCountLayers, clusterLayers, flagFilter, pointSignLayers } from './signLayers';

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
  const countLayers = useMemo(() => clusterCountLayers(countFont), [countFont]);

  const pressed = { hitbox: touchMin / 2, onPress };
  return (
    <>
      <MapSource id={mapSource.points} data={plain} layers={layers.plain} {...pressed} />
      <MapSource id={mapSource.clusterCounts} data={counts} layers={countLayers} />
      <MapSource id={mapSource.goal} data={goals} layers={layers.goals} {...pressed} />
      <MapSource id={mapSource.target} data={target} layers={layers.target} {...pressed} />
    </>
  );
}
