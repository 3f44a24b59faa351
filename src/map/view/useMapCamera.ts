import type { Position } from 'geojson';
import { type RefObject, useEffect, useMemo, useRef } from 'react';
import type { LatLng } from '@/contract/calls';
import { motionMs } from '@/foundation/ui/motion';
import { useWhereToLookStore } from '@/goal/whereToLookStore';
import { monotonicNow } from '@/platform/clock/clock';
import { lngBeside } from '@/platform/location/metresBetween';
import type { MapBounds, MapHandle, MapLngLat, MapMove, MapPadding } from '@/platform/map/mapTypes';
import { FOLLOW_SPAN_M, isValidPosition, zoomForScreenSpan } from '@/points/geo';
import { mapDock, mapPoint, mapRoute } from '@/tokens/layout';
import { useEachRequest } from '../explore/useEachRequest';
import { offsetPx } from './flatMap';
import type { MapBodyProps } from './mapBodyProps';
import type { MapViewport } from './mapFacts';
import type { MapFrame } from './useMapFrame';
import { type ShownTargets, useTargetFit } from './useTargetFit';
import { zoomToFit } from './viewGeometry';

const moveMs = { centre: 400, fit: 520, cluster: 420, compass: 380, locate: 420 };
const closestFit = 17;
/** A phone's map reports its new view a moment after a jump. */
const jumpMs = 100;
/** The map's size may still change shortly after it appears. */
const settleAfterMs = [480, 1600];

export type CameraInput = Pick<
  MapBodyProps & MapFrame,
  | 'coords'
  | 'hasPreciseFix'
  | 'approxFixRadiusM'
  | 'routeFixTrusted'
  | 'signalHold'
  | 'pointSheetOpen'
  | 'sheetHeight'
  | 'focusCamera'
  | 'whereToLookFit'
  | 'followZoom'
  | 'windowWidth'
  | 'padding'
  | 'hintHeight'
> & {
  map: RefObject<MapHandle | null>;
  viewport: MapViewport;
  styleLoad: number;
  target: (LatLng & { id: string }) | null;
  /** The walking route to the target. */
  route: Position[] | null;
};

type Size = { width: number; height: number };

function boundsOf(places: readonly LatLng[]): MapBounds {
  const lats = places.map(({ lat }) => lat);
  const lngs = places.map(({ lng }) => lngBeside(lng, places[0]!.lng));
  return [Math.min(...lngs), Math.min(...lats), Math.max(...lngs), Math.max(...lats)];
}

const zoomFor = ([west, south, east, north]: MapBounds, { width, height }: Size) =>
  zoomToFit({ lat: south, lng: west }, { lat: north, lng: east }, width, height);

/**
 * Moves the camera when the map tab or the player requests it. It does not follow the player
 * automatically.
 */
export function useMapCamera(input: CameraInput) {
  const latest = useRef(input);
  latest.current = input;
  /** The first centring is still being corrected. Any other movement or a touch ends this. */
  const settling = useRef(true);
  /**
   * The player or a link has moved the camera. Keep that view until the player scans or walks on.
   */
  const keepsView = useRef(false);
  /** The camera shows the points of the where-to-look panel, and the player has not moved it. */
  const showsSearch = useRef(false);
  const shown = useRef<ShownTargets>({ ids: new Set(), routes: new Set(), from: null }).current;
  /** The camera is moving until this time. */
  const movesUntil = useRef(0);
  /** The camera shows the scanner's range after a terrain search until this time. */
  const rangeUntil = useRef(0);

  const camera = useMemo(() => {
    const move = ({ easing = 'ease', ...stop }: MapMove) => {
      if (stop.zoom !== undefined) latest.current.viewport.zoom = stop.zoom;
      const durationMs = motionMs(stop.durationMs);
      const way = durationMs > 0 ? { durationMs, easing } : { durationMs };
      latest.current.map.current?.move({ ...stop, ...way });
      return Math.max(durationMs, jumpMs);
    };
    const go = (stop: MapMove) => {
      settling.current = false;
      showsSearch.current = false;
      movesUntil.current = monotonicNow() + move(stop);
    };
    /** The zoom that the last centring moves to, and when it arrives. */
    let last: { zoom?: number; endsAt: number } = { endsAt: 0 };
    const recentreOnPlayer = (durationMs: number, newZoom?: number) => {
      const { coords, padding } = latest.current;
      if (!isValidPosition(coords)) return;
      // A correction must not stop the last centring half-way to its zoom.
      const zoom = newZoom ?? (monotonicNow() < last.endsAt ? last.zoom : undefined);
      const ms = move({ center: [coords.lng, coords.lat], zoom, padding, durationMs });
      last = { zoom, endsAt: monotonicNow() + ms };
      movesUntil.current = last.endsAt;
    };
    const freeSize = ({ top, right, bottom, left }: MapPadding): Size => {
      const { width, height } = latest.current.viewport;
      return { width: width - left - right, height: height - top - bottom };
    };
    const showAll = (places: readonly LatLng[], padding: MapPadding) => {
      const bounds = boundsOf(places);
      const [west, south, east, north] = bounds;
      const zoom = zoomFor(bounds, freeSize(padding));
      // Limit the zoom: places next to each other would fill the view with empty ground.
      const center: MapLngLat = [(west + east) / 2, (south + north) / 2];
      const where = zoom > closestFit ? { center, zoom: closestFit } : { bounds };
      go({ ...where, padding, durationMs: moveMs.fit });
    };

    const fitPadding = (): MapPadding => {
      const { padding, hintHeight } = latest.current;
      return { ...padding, bottom: padding.bottom + hintHeight };
    };
    const fits = (places: readonly LatLng[], minZoom: number): boolean => {
      const size = freeSize(fitPadding());
      if (!(size.width > 0 && size.height > 0)) return false;
      const zoom = zoomFor(boundsOf(places), size);
      return Number.isFinite(zoom) && zoom >= minZoom;
    };
    /** The player, the place and the route between them; null if the route is not known. */
    const wayTo = (place: LatLng): LatLng[] | null => {
      const { coords, target, route } = latest.current;
      if (!route || place.lat !== target?.lat || place.lng !== target.lng) return null;
      return [coords, place, ...route.map(([lng = 0, lat = 0]) => ({ lat, lng }))];
    };
    const fitPlayerAnd = (place: LatLng, testZoom: boolean): boolean => {
      const { coords } = latest.current;
      if (!isValidPosition(coords) || !isValidPosition(place)) return false;
      const way = wayTo(place);
      const ends = [coords, place];
      if (way && (!testZoom || fits(way, mapRoute.fitMinZoom))) showAll(way, fitPadding());
      else if (!testZoom || fits(ends, mapDock.fitMinZoom)) showAll(ends, fitPadding());
      else return false;
      return true;
    };

    const centreOn = (place: LatLng) => {
      const { viewport, padding } = latest.current;
      const center: MapLngLat = [place.lng, place.lat];
      go({ center, zoom: viewport.zoom, padding, durationMs: moveMs.fit });
    };
    /** True if something covers the place, or if the camera is still moving. */
    const isCovered = (place: LatLng): boolean => {
      if (monotonicNow() < movesUntil.current) return true;
      const { viewport, padding } = latest.current;
      const { x, y } = offsetPx(viewport.center, place, viewport.zoom, viewport.bearing);
      const [right, down] = [viewport.width / 2 + x, viewport.height / 2 + y];
      const isBeside = right < mapPoint.glow || right > viewport.width - mapPoint.glow;
      return isBeside || down < padding.top || down > viewport.height - padding.bottom;
    };

    /**
     * Keeps the current view: the camera no longer centres on corrected positions of the player.
     */
    const stay = () => {
      settling.current = false;
      showsSearch.current = false;
      keepsView.current = true;
      shown.from = latest.current.coords;
    };

    return {
      go,
      recentreOnPlayer,
      showAll,
      fitPlayerAnd,
      stay,
      openCluster: ([lng = 0, lat = 0]: readonly number[], zoom: number) =>
        go({ center: [lng, lat], zoom, durationMs: moveMs.cluster, easing: 'fly' }),
      /**
       * Reserves the camera for the range for `ms`. `stop` is null if the range is already in view.
       */
      showRange: (stop: MapMove | null, ms: number) => {
        rangeUntil.current = monotonicNow() + ms;
        settling.current = false;
        if (stop) go(stop);
      },
      faceNorth: () => go({ bearing: 0, pitch: 0, durationMs: moveMs.compass }),
      locate: () => {
        settling.current = false;
        keepsView.current = false;
        const { target, viewport } = latest.current;
        // A route that arrives later must not zoom away from the player.
        if (target) shown.routes.add(target.id);
        recentreOnPlayer(moveMs.locate, viewport.zoom);
      },
      /** Shows the player and the place together, or only the place if they are too far apart. */
      showPlace: (place: LatLng) => {
        stay();
        if (!fitPlayerAnd(place, true)) centreOn(place);
      },
      /**
       * Call this when a new overlay covers the top of the map. Moves the player out from under it.
       */
      clearPlayer: (target: LatLng | null) => {
        const { coords, viewport, padding } = latest.current;
        const { x, y } = offsetPx(viewport.center, coords, viewport.zoom, viewport.bearing);
        const down = viewport.height / 2 + y;
        const isInView = Math.abs(x) < viewport.width / 2 && down > 0;
        if (!isInView || down >= padding.top) return;
        if (!target || !fitPlayerAnd(target, true)) centreOn(coords);
      },
      /** Moves the camera only if something covers the place. */
      uncover: (place: LatLng) => {
        if (isCovered(place)) centreOn(place);
      },
      /** Moves the camera only if a part of the route to the target is not visible. */
      uncoverRoute: (target: LatLng) => {
        const way = wayTo(target);
        if (way?.some(isCovered) && fits(way, mapRoute.fitMinZoom)) showAll(way, fitPadding());
      },
    };
  }, [shown]);

  const { styleLoad, hasPreciseFix, routeFixTrusted, signalHold } = input;
  const { focusCamera, whereToLookFit } = input;
  const loaded = styleLoad > 0;
  const isApproxFix = input.approxFixRadiusM !== null;

  const centred = useRef(false);
  useEffect(() => {
    if (!loaded || centred.current) return;
    centred.current = true;
    camera.recentreOnPlayer(0, latest.current.followZoom);
    const timers = settleAfterMs.map((ms) =>
      setTimeout(() => {
        if (settling.current) camera.recentreOnPlayer(moveMs.centre);
      }, ms),
    );
    return () => timers.forEach(clearTimeout);
  }, [loaded, camera]);

  const wasApprox = useRef(isApproxFix);
  if (isApproxFix) wasApprox.current = true;
  const wasTrusted = useRef(routeFixTrusted);
  if (routeFixTrusted) wasTrusted.current = true;
  const isSure = wasTrusted.current;
  useEffect(() => {
    if (!signalHold) return;
    const { target } = latest.current;
    keepsView.current = false;
    // Show the next target after each scan, even if it was shown before.
    shown.ids = new Set(target && [target.id]);
    shown.routes = new Set(shown.ids);
    shown.from = null;
  }, [signalHold, shown]);
  const found = useRef({ styleLoad: 0, isSure: false });
  useEffect(() => {
    if (styleLoad === 0 || !hasPreciseFix) return;
    // The first GPS position may be streets away from the first reliable one.
    if (isSure && keepsView.current) shown.from = latest.current.coords;
    const isFirstSureFix = isSure && !found.current.isSure && !keepsView.current;
    if (found.current.styleLoad === styleLoad && !isFirstSureFix) return;
    found.current = { styleLoad, isSure };
    if (isFirstSureFix) {
      shown.ids.clear();
      shown.routes.clear();
      shown.from = null;
    }
    const zoom = wasApprox.current ? latest.current.followZoom : undefined;
    wasApprox.current = false;
    camera.recentreOnPlayer(moveMs.centre, zoom);
  }, [styleLoad, hasPreciseFix, isSure, camera, shown]);

  useTargetFit({ ...input, loaded, isSure, shown, keepsView, rangeUntil }, camera);

  const covered = useRef(input.padding.top);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only when the covered part changes
  useEffect(() => {
    const isMore = input.padding.top > covered.current;
    covered.current = input.padding.top;
    if (!isMore || !loaded || !hasPreciseFix) return;
    // Wait for the end of the current movement: only then is it clear whether the player is
    // covered.
    const arrivesIn = Math.max(0, movesUntil.current - monotonicNow());
    const timer = setTimeout(() => camera.clearPlayer(latest.current.target), arrivesIn);
    return () => clearTimeout(timer);
  }, [input.padding.top, camera]);

  const { padding } = input;
  useEachRequest(loaded ? focusCamera : null, ({ lat, lng, ...request }) => {
    const zoom = request.zoom ?? zoomForScreenSpan(lat, input.windowWidth, FOLLOW_SPAN_M.target);
    camera.stay();
    const flight: MapMove = { center: [lng, lat], zoom, durationMs: moveMs.fit };
    // A link also opens the sheet of the point, perhaps before the map has loaded.
    camera.go(input.pointSheetOpen ? { ...flight, padding } : flight);
  });
  useEachRequest(loaded ? whereToLookFit : null, ({ points, bottom }) => {
    const places = [...points, ...(hasPreciseFix ? [input.coords] : [])].filter(isValidPosition);
    if (places.length === 0) return;
    camera.stay();
    camera.showAll(places, { ...padding, bottom: bottom + mapPoint.glow });
    showsSearch.current = true;
  });
  const isSearchOpen = useWhereToLookStore((state) => state.panel !== null);
  useEffect(() => {
    if (isSearchOpen || !showsSearch.current) return;
    // On a small phone, the points beside the panel are too small to walk by.
    showsSearch.current = false;
    keepsView.current = false;
    const { target, followZoom, pointSheetOpen } = latest.current;
    if (pointSheetOpen) return;
    if (target) shown.ids.add(target.id);
    if (!target || !camera.fitPlayerAnd(target, true))
      camera.recentreOnPlayer(moveMs.centre, followZoom);
  }, [isSearchOpen, camera, shown]);

  return camera;
}

export type MapCamera = ReturnType<typeof useMapCamera>;
