import type { Feature } from 'geojson';
import { useMemo, useSyncExternalStore } from 'react';
import { AnimatedGeoJsonSource } from '@/platform/map/AnimatedGeoJsonSource';
import { mapSource } from '../drawOrder';
import type { MapViewport } from '../mapFacts';
import { useVisibleItems } from '../useVisibleItems';
import { boundsContain } from '../viewGeometry';
import { signalLayers, signalRingLayers } from './signalLayers';
import {
  SIGNAL_HIT_R,
  type SignalEntry,
  signalFrame,
  signalRings,
  signalsSettleAt,
} from './signalSign';
import { signalsBehind } from './signalsBehind';

type Props = {
  entries: readonly SignalEntry[];
  viewport: MapViewport;
  reduceMotion: boolean;
  onPress: (feature: Feature) => void;
};

/**
 * The signs of strong signals, and the rings that pulse under them. The rings have a source of
 * their own, because they change in every frame.
 */
export function StrongSignalSource({ entries, viewport, reduceMotion, onPress }: Props) {
  const behind = useBehind(entries, viewport);
  const standing = useMemo(() => signalFrame(entries, null, behind), [entries, behind]);
  const rings = useMemo(
    () => (reduceMotion ? signalRings(entries, 'still') : undefined),
    [entries, reduceMotion],
  );
  const settleAt = signalsSettleAt(entries);
  const { seen, isAny } = useVisibleItems(viewport, entries, (bounds) =>
    entries.filter((entry) => boundsContain(entry, bounds)),
  );

  return (
    <>
      <AnimatedGeoJsonSource
        id={mapSource.signalRings}
        active={isAny && !reduceMotion}
        calm
        compute={(now) => signalRings(seen.current, now)}
        idleData={rings}
        layers={signalRingLayers}
      />
      <AnimatedGeoJsonSource
        id={mapSource.signals}
        active={!reduceMotion}
        restartKey={settleAt}
        compute={(now) => (now < settleAt ? signalFrame(entries, now, behind) : null)}
        idleData={standing}
        hitbox={SIGNAL_HIT_R}
        onPress={onPress}
        layers={signalLayers}
      />
    </>
  );
}

const zoomSteps = 4;
const zoomStep = (zoom: number) => Math.floor(zoom * zoomSteps) / zoomSteps;

/**
 * Signals move apart as the map zooms in. Checking a few steps per zoom level is precise enough.
 */
function useBehind(entries: readonly SignalEntry[], viewport: MapViewport): ReadonlySet<string> {
  const zoom = useSyncExternalStore(viewport.subscribe, () => zoomStep(viewport.zoom));
  return useMemo(() => signalsBehind(entries, zoom), [entries, zoom]);
}
