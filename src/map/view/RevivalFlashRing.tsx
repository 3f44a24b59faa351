import type { FeatureCollection, Point } from 'geojson';
import { useRef } from 'react';
import type { LatLng } from '@/contract/calls';
import { monotonicNow } from '@/platform/clock/clock';
import { AnimatedGeoJsonSource } from '@/platform/map/AnimatedGeoJsonSource';
import type { MapLayerProps } from '@/platform/map/mapTypes';
import { duration } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import type { RevivalFlash } from '../explore/mapRequestsStore';
import { MAP_READOUT } from '../explore/pointSign';
import { featureCollection, geoJsonPoint } from './collections';
import { mapSource } from './drawOrder';
import { numberProperty } from './featureValues';
import { easeOutCubic } from './halos';
import { circlePaint } from './signPaint';

const layers: MapLayerProps[] = [
  {
    id: 'yoth-revival-flash-ring',
    type: 'circle',
    paint: circlePaint({
      'circle-radius': numberProperty('r'),
      'circle-opacity': 0,
      'circle-stroke-width': MAP_READOUT.revivalFlash.width,
      'circle-stroke-color': colors.mapOpenInk,
      'circle-stroke-opacity': numberProperty('a'),
    }),
  },
];

/** A ring that expands once around a point that has just revived near the player. */
export function RevivalFlashRing(props: { flash: RevivalFlash | null; reduceMotion: boolean }) {
  const { flash, reduceMotion } = props;
  const run = useRef<{ token: number; startedAt: number } | null>(null);
  if (flash && run.current?.token !== flash.token) {
    run.current = { token: flash.token, startedAt: monotonicNow() };
  }
  const startedAt = run.current?.startedAt ?? 0;
  return (
    <AnimatedGeoJsonSource
      id={mapSource.revivalFlash}
      active={flash !== null && !reduceMotion}
      restartKey={flash?.token ?? 0}
      compute={(now) => flash && revivalFlashFrame(flash, startedAt, now)}
      layers={layers}
    />
  );
}

/** The ring that expands from a point that has just revived; null once it has ended. */
function revivalFlashFrame(
  { lat, lng }: LatLng,
  startedAt: number,
  now: number,
): FeatureCollection<Point, { r: number; a: number }> | null {
  const u = (now - startedAt) / duration.reveal;
  if (u >= 1) return null;
  const { from, rise } = MAP_READOUT.revivalFlash;
  const eased = easeOutCubic(Math.max(0, u));
  return featureCollection(geoJsonPoint(lng, lat), { r: from + rise * eased, a: 1 - eased });
}
