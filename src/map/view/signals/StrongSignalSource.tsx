import type { Feature } from 'geojson';
import { useEffect, useMemo, useState } from 'react';
import { AnimatedGeoJsonSource } from '@/platform/map/AnimatedGeoJsonSource';
import { MapLayer } from '@/platform/map/MapLayer';
import { emptyCollection } from '../collections';
import { mapSource } from '../drawOrder';
import type { MapFacts } from '../mapFacts';
import { coveredSignals } from './coveredSignals';
import { signalLayers, signalRingLayer } from './signalLayers';
import {
  SIGNAL_HIT_R,
  type SignalEntry,
  signalFrame,
  signalRings,
  signalsSettleAt,
} from './signalSign';
import { isSignalNear } from './signalZone';

type Props = {
  entries: readonly SignalEntry[];
  facts: MapFacts;
  reduceMotion: boolean;
  onPress: (feature: Feature) => void;
};

/**
 * The signs of strong signals, and under them the rings that they send out. The rings are a source of
 * their own: they move all the time, and the signs only as they come and go.
 */
export function StrongSignalSource({ entries, facts, reduceMotion, onPress }: Props) {
  const covered = useCovered(entries, facts);
  const standing = useMemo(() => signalFrame(entries, null, covered), [entries, covered]);
  const rings = useMemo(
    () => (reduceMotion ? signalRings(entries, 'still') : emptyCollection),
    [entries, reduceMotion],
  );
  const settleAt = signalsSettleAt(entries);
  const isSeen = useAnySignalSeen(entries, facts);

  return (
    <>
      <AnimatedGeoJsonSource
        id={mapSource.signalRings}
        active={isSeen && !reduceMotion}
        compute={(now) => signalRings(entries, now)}
        idleData={rings}
      >
        <MapLayer {...signalRingLayer} />
      </AnimatedGeoJsonSource>
      <AnimatedGeoJsonSource
        id={mapSource.signals}
        active={!reduceMotion}
        restartKey={settleAt}
        compute={(now) => (now < settleAt ? signalFrame(entries, now, covered) : null)}
        idleData={standing}
        hitbox={SIGNAL_HIT_R}
        onPress={onPress}
      >
        {signalLayers.map((layer) => (
          <MapLayer key={layer.id} {...layer} />
        ))}
      </AnimatedGeoJsonSource>
    </>
  );
}

/** Whether a signal is in view or close to it: the others need not move. */
function useAnySignalSeen(entries: readonly SignalEntry[], facts: MapFacts): boolean {
  const [isSeen, setSeen] = useState(false);
  useEffect(() => {
    const look = () => setSeen(entries.some((entry) => isSignalNear(entry, facts.bounds)));
    look();
    facts.listeners.add(look);
    return () => void facts.listeners.delete(look);
  }, [entries, facts]);
  return isSeen;
}

const zoomSteps = 4;
const zoomStep = (zoom: number) => Math.floor(zoom * zoomSteps) / zoomSteps;

/** Signals draw apart as the map comes closer; a few steps within a zoom level are close enough. */
function useCovered(entries: readonly SignalEntry[], facts: MapFacts): ReadonlySet<string> {
  const [zoom, setZoom] = useState(() => zoomStep(facts.zoom));
  useEffect(() => {
    const look = () => setZoom(zoomStep(facts.zoom));
    look();
    facts.listeners.add(look);
    return () => void facts.listeners.delete(look);
  }, [facts]);
  return useMemo(() => coveredSignals(entries, zoom), [entries, zoom]);
}
