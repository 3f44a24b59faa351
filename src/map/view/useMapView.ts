import { useCallback, useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { monotonicNow } from '@/platform/clock/clock';
import type { MapView } from '@/platform/map/mapTypes';
import type { MapBodyProps } from './mapBodyProps';
import { createMapFacts, tellListeners } from './mapFacts';
import { clusterZoomStep } from './pointClusters';
import type { MapFrame } from './useMapFrame';
import { boundsFromRegionLike, pointInWindow } from './viewGeometry';

const bearingStep = { degrees: 0.75, ms: 100 };

/** `fieldZoom`: the zoom from which areas are drawn as fields. */
type Input = MapBodyProps & MapFrame & { fieldZoom: number };

/**
 * Follows the view of the map. Only values that affect the rendering are state, so that a gesture
 * causes few re-renders.
 */
export function useMapView(input: Input) {
  const { coords, regionLike: region, followZoom, fieldZoom } = input;
  const latest = useRef(input);
  latest.current = input;
  const [viewport] = useState(() => createMapFacts(coords, region, followZoom));
  const [clusterStep, setClusterStep] = useState(() => clusterZoomStep(followZoom));
  const [drawAsField, setDrawAsField] = useState(() => followZoom >= fieldZoom);
  const [bearing, setBearing] = useState(0);
  const [zoom, setZoom] = useState(followZoom);
  const [playerAway, setPlayerAway] = useState(false);
  const turned = useRef({ bearing: 0, at: 0 });
  const regionEvents = useRef(0);

  const turn = useCallback((to: number, settled: boolean) => {
    const { bearing: from, at } = turned.current;
    const now = monotonicNow();
    const small = Math.abs(to - from) < bearingStep.degrees || now - at < bearingStep.ms;
    // Always take the last value, or the compass would differ from the map after a gesture.
    if (settled ? to === from : small) return;
    turned.current = { bearing: to, at: now };
    setBearing(to);
  }, []);

  const lookForPlayer = useCallback(() => {
    const { coords, topInset, bottomInset } = latest.current;
    const { sw, ne } = viewport.bounds();
    const [west = 0, south = 0] = sw;
    const [east = 0, north = 0] = ne;
    const box = [west, south, east, north] as const;
    setPlayerAway(!pointInWindow(coords, box, viewport.height, topInset, bottomInset));
  }, [viewport]);

  const note = useCallback(
    (view: MapView, isMoving: boolean) => {
      regionEvents.current += 1;
      viewport.isMoving = isMoving;
      viewport.bounds = () => {
        const [west, south, east, north] = view.bounds;
        return { sw: [west, south], ne: [east, north] };
      };
      viewport.zoom = view.zoom;
      viewport.bearing = view.bearing;
      viewport.pitch = view.pitch;
      viewport.center = { lat: view.center[1], lng: view.center[0] };
      viewport.seen = true;
      setClusterStep(clusterZoomStep(view.zoom));
      setDrawAsField(view.zoom >= latest.current.fieldZoom);
      tellListeners(viewport);
    },
    [viewport],
  );

  const onViewChange = useCallback(
    (view: MapView) => {
      note(view, true);
      turn(view.bearing, false);
    },
    [note, turn],
  );
  const onViewSettled = useCallback(
    (view: MapView) => {
      note(view, false);
      turn(view.bearing, true);
      setZoom(view.zoom);
      lookForPlayer();
    },
    [note, turn, lookForPlayer],
  );
  const onLayout = useCallback(
    ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      viewport.width = layout.width;
      viewport.height = layout.height;
      tellListeners(viewport);
    },
    [viewport],
  );

  useEffect(() => setDrawAsField(viewport.zoom >= fieldZoom), [viewport, fieldZoom]);
  // Estimate the view from the player's position until the map has reported it.
  useEffect(() => {
    if (viewport.seen) return;
    viewport.bounds = () => boundsFromRegionLike(coords, region);
    viewport.zoom = followZoom;
  }, [viewport, coords, region, followZoom]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when the player has moved
  useEffect(lookForPlayer, [coords, lookForPlayer]);

  return {
    viewport,
    regionEvents,
    clusterStep,
    drawAsField,
    bearing,
    zoom,
    playerAway,
    onViewChange,
    onViewSettled,
    onLayout,
  };
}
