import { useMemo, useRef } from 'react';
import { AnimatedGeoJsonSource } from '@/platform/map/AnimatedGeoJsonSource';
import { MapLayer } from '@/platform/map/MapLayer';
import { emptyCollection } from './collections';
import { mapSource } from './drawOrder';
import { BREATH_FROZEN_U, buildPoiWaveFeatureCollection } from './halos';
import type { MapFacts } from './mapFacts';
import type { SignSummary } from './mapSigns';
import {
  type PointClusterIndex,
  standalonePoiIdsAtZoom,
  standalonePoiIdsInView,
} from './pointClusters';
import { haloLayer } from './signLayers';

const lookAgainMs = 300;

type Props = {
  /** The signs of unread points. */
  signs: readonly SignSummary[];
  index: PointClusterIndex;
  clusterStep: number;
  facts: MapFacts;
  reduceMotion: boolean;
};

/** Soft discs that rise from unread points, under their signs. */
export function PointHalos({ signs, index, clusterStep, facts, reduceMotion }: Props) {
  const inView = useRef<{ index: PointClusterIndex; at: number; signs: SignSummary[] } | null>(
    null,
  );

  /** Halos of points inside clusters or out of view would only cost time. */
  const shown = (now: number): readonly SignSummary[] => {
    const last = inView.current;
    if (last && last.index === index && now - last.at < lookAgainMs && now >= last.at) {
      return last.signs;
    }
    const alone = standalonePoiIdsInView(index, facts.bounds, facts.zoom);
    const seen = signs.filter(({ id, selected, goal }) => selected || goal || alone.has(id));
    inView.current = { index, at: now, signs: seen };
    return seen;
  };

  const still = useMemo(() => {
    if (!reduceMotion) return emptyCollection;
    const alone = standalonePoiIdsAtZoom(index, clusterStep);
    const seen = signs.filter(({ id, selected, goal }) => selected || goal || alone.has(id));
    return buildPoiWaveFeatureCollection(seen, 0, BREATH_FROZEN_U);
  }, [signs, index, clusterStep, reduceMotion]);

  return (
    <AnimatedGeoJsonSource
      id={mapSource.halos}
      active={!reduceMotion}
      calm
      compute={(now) => buildPoiWaveFeatureCollection(shown(now), now)}
      idleData={still}
    >
      <MapLayer {...haloLayer} />
    </AnimatedGeoJsonSource>
  );
}
