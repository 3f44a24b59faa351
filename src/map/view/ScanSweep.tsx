import type { LatLng } from '@/contract/calls';
import { AnimatedGeoJsonSource } from '@/platform/map/AnimatedGeoJsonSource';
import type { MapLayerProps } from '@/platform/map/mapTypes';
import { mapSource } from './drawOrder';
import { sweepFill } from './groundPaint';
import { type PointScanSweep, pointSweepFrame } from './pointSweep';

const layers: MapLayerProps[] = [
  { id: 'yoth-point-scan-sweep-fill', type: 'fill', paint: sweepFill },
];

type Props = { sweep: PointScanSweep; player: LatLng; reduceMotion: boolean };

export function ScanSweep({ sweep, player, reduceMotion }: Props) {
  return (
    <AnimatedGeoJsonSource
      id={mapSource.pointSweep}
      active={!reduceMotion}
      restartKey={sweep.startedAt}
      compute={(now) => pointSweepFrame(sweep, player, now)}
      tolerance={0}
      layers={layers}
    />
  );
}
