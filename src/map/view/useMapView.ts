import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { monotonicNow } from '@/platform/clock/clock';
import type { MapView } from '@/platform/map/mapTypes';
import { mapDockLayout } from '@/tokens/dock';
import type { MapBodyProps } from './mapBodyProps';
import { createMapFacts } from './mapFacts';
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
  const { coords, regionLike, followZoom, fieldZoom, topInset } = input;
  // An open sheet also covers the "Show where I am" button, so only the dock counts.
  const { cameraBottom } = mapDockLayout(useSafeAreaInsets().bottom);
  const [viewport] = useState(() => createMapFacts(coords, regionLike, followZoom));
  const [clusterStep, setClusterStep] = useState(() => clusterZoomStep(followZoom));
  /** The zoom on the screen. `viewport.zoom` changes as soon as a camera movement begins. */
  const shownZoom = useRef(followZoom);
  // Not state, which would follow new points only in a second render.
  const drawAsField = useSyncExternalStore(
    viewport.subscribe,
    () => shownZoom.current >= fieldZoom,
  );
  const [bearing, setBearing] = useState(0);
  const [zoom, setZoom] = useState(followZoom);
  const [playerAway, setPlayerAway] = useState(false);
  /** Counts the loaded styles; 0 until the first has loaded. */
  const [styleLoad, setStyleLoad] = useState(0);
  const styleLoads = useRef(0);
  const turned = useRef({ bearing: 0, at: 0 });
  const regionEvents = useRef(0);

  const lookForPlayer = () => {
    const { sw, ne } = viewport.bounds();
    const box = [...sw, ...ne] as const;
    setPlayerAway(!pointInWindow(coords, box, viewport.height, topInset, cameraBottom));
  };

  const note = (view: MapView, isMoving: boolean) => {
    regionEvents.current += 1;
    viewport.isMoving = isMoving;
    viewport.bounds = () => {
      const [west, south, east, north] = view.bounds;
      return { sw: [west, south], ne: [east, north] };
    };
    viewport.zoom = view.zoom;
    shownZoom.current = view.zoom;
    viewport.bearing = view.bearing;
    viewport.pitch = view.pitch;
    viewport.center = { lat: view.center[1], lng: view.center[0] };
    viewport.seen = true;
    setClusterStep(clusterZoomStep(view.zoom));
    viewport.tell();

    const { bearing: from, at } = turned.current;
    const now = monotonicNow();
    const isSmall =
      Math.abs(view.bearing - from) < bearingStep.degrees || now - at < bearingStep.ms;
    // Always take the last value, or the compass would differ from the map after a gesture.
    if (isMoving && isSmall) return;
    turned.current = { bearing: view.bearing, at: now };
    setBearing(view.bearing);
  };

  // Estimate the view from the player's position until the map has reported it.
  useEffect(() => {
    if (viewport.seen) return;
    viewport.bounds = () => boundsFromRegionLike(coords, regionLike);
    viewport.zoom = followZoom;
    shownZoom.current = followZoom;
  }, [viewport, coords, regionLike, followZoom]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when the player has moved
  useEffect(lookForPlayer, [coords]);

  return {
    viewport,
    regionEvents,
    styleLoad,
    clusterStep,
    drawAsField,
    bearing,
    zoom,
    playerAway,
    onLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      viewport.width = layout.width;
      viewport.height = layout.height;
      viewport.tell();
    },
    /** For the `MapCanvas`. */
    events: {
      onStyleLoading: () => setStyleLoad(0),
      onStyleLoaded: () => {
        styleLoads.current += 1;
        setStyleLoad(styleLoads.current);
      },
      onViewChange: (view: MapView) => note(view, true),
      onViewSettled: (view: MapView) => {
        note(view, false);
        setZoom(view.zoom);
        lookForPlayer();
      },
    },
  };
}
