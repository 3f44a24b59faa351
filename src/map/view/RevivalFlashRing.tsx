import { useRef } from 'react';
import { steadyNow } from '@/platform/clock/clock';
import { AnimatedGeoJsonSource } from '@/platform/map/AnimatedGeoJsonSource';
import { MapLayer } from '@/platform/map/MapLayer';
import type { MapLayerProps } from '@/platform/map/mapTypes';
import { colors } from '@/tokens/palette';
import type { RevivalFlash } from '../explore/mapRequestsStore';
import { MAP_READOUT } from '../explore/pointSign';
import { emptyCollection } from './collections';
import { mapSource } from './drawOrder';
import { numberOf } from './featureValues';
import { revivalFlashFrame } from './revivalFlash';
import { circlePaint } from './signPaint';

const layer: MapLayerProps = {
  id: 'yoth-revival-flash-ring',
  type: 'circle',
  paint: circlePaint({
    'circle-radius': numberOf('r'),
    'circle-opacity': 0,
    'circle-stroke-width': MAP_READOUT.revivalFlash.width,
    'circle-stroke-color': colors.mapOpenInk,
    'circle-stroke-opacity': numberOf('a'),
  }),
};

/** A ring that expands once around a point that has just revived near the player. */
export function RevivalFlashRing(props: { flash: RevivalFlash | null; reduceMotion: boolean }) {
  const { flash, reduceMotion } = props;
  const run = useRef<{ token: number; startedAt: number } | null>(null);
  if (flash && run.current?.token !== flash.token) {
    run.current = { token: flash.token, startedAt: steadyNow() };
  }
  const startedAt = run.current?.startedAt ?? 0;
  return (
    <AnimatedGeoJsonSource
      id={mapSource.revivalFlash}
      active={flash !== null && !reduceMotion}
      restartKey={flash?.token ?? 0}
      compute={(now) => flash && revivalFlashFrame(flash, startedAt, now)}
      idleData={emptyCollection}
    >
      <MapLayer {...layer} />
    </AnimatedGeoJsonSource>
  );
}
