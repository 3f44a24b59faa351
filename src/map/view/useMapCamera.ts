import { type RefObject, useEffect, useMemo, useRef } from 'react';
import { motionMs } from '@/foundation/ui/motion';
import { steadyNow } from '@/platform/clock/clock';
import { lngBeside } from '@/platform/location/metresBetween';
import type { MapBounds, MapHandle, MapLngLat, MapMove, MapPadding } from '@/platform/map/mapTypes';
import { FOLLOW_SPAN_M, isPlace, type LatLng, zoomForScreenSpan } from '@/points/geo';
import { mapDock, mapPoint } from '@/tokens/layout';
import type { FocusCamera } from '../explore/mapRequestsStore';
import { offsetPx } from './flatMap';
import type { MapFacts } from './mapFacts';
import { type ShownTargets, useTargetFit } from './useTargetFit';
import { zoomToFit } from './viewGeometry';

const moveMs = { centre: 400, fit: 520, cluster: 420, compass: 380, locate: 420 };
const closestFit = 18;
/** The map may still be finding its size when it first shows. */
const settleAfterMs = [480, 1600];

export type WhereToLookFit = { points: readonly LatLng[]; bottom: number; token: number | string };

type Input = {
  map: RefObject<MapHandle | null>;
  facts: MapFacts;
  /** Counts the styles that have loaded; 0 while none is. */
  styleLoad: number;
  coords: LatLng;
  hasPreciseFix: boolean;
  isApproxFix: boolean;
  /** The position is good enough to scan with. */
  isTrustedFix: boolean;
  followZoom: number;
  windowWidth: number;
  /** Keeps a sign and its glow where nothing lies over the map. */
  padding: MapPadding;
  /** How far the hint above the main button reaches into the free part; a target must not lie under it. */
  hintHeight: number;
  target: (LatLng & { id: string }) | null;
  /** The target's own sheet, when it is open; its height is 0 until it is laid out. */
  sheet: { height: number } | null;
  /** A scan or its report lies over the map. */
  isScanning: boolean;
  focusCamera: FocusCamera | null;
  whereToLookFit: WhereToLookFit | null;
};

type Size = { width: number; height: number };

function boundsOf(places: readonly LatLng[]): MapBounds {
  const lats = places.map(({ lat }) => lat);
  const lngs = places.map(({ lng }) => lngBeside(lng, places[0]!.lng));
  return [Math.min(...lngs), Math.min(...lats), Math.max(...lngs), Math.max(...lats)];
}

const zoomFor = ([west, south, east, north]: MapBounds, { width, height }: Size) =>
  zoomToFit({ lat: south, lng: west }, { lat: north, lng: east }, width, height);

/** Moves the camera on the requests of the map tab and of the player; it follows no one by itself. */
export function useMapCamera(input: Input) {
  const latest = useRef(input);
  latest.current = input;
  /** The first centring is still being corrected; any other move or a touch ends that. */
  const settling = useRef(true);
  /** The player, or a link, has moved the camera. That view stays until they scan, or walk on. */
  const isLed = useRef(false);
  const shown = useRef<ShownTargets>({ ids: new Set(), from: null }).current;
  /** Until then the camera is on its way. */
  const movesUntil = useRef(0);
  /** Until then the camera shows the scanner's range, which a search has just lit up. */
  const rangeUntil = useRef(0);

  const camera = useMemo(() => {
    const move = ({ easing = 'ease', ...stop }: MapMove) => {
      if (stop.zoom !== undefined) latest.current.facts.zoom = stop.zoom;
      const durationMs = motionMs(stop.durationMs);
      const way = durationMs > 0 ? { durationMs, easing } : { durationMs };
      latest.current.map.current?.move({ ...stop, ...way });
      return durationMs;
    };
    const go = (stop: MapMove) => {
      settling.current = false;
      movesUntil.current = steadyNow() + move(stop);
    };
    const recentreOnPlayer = (durationMs: number, zoom?: number) => {
      const { coords, padding } = latest.current;
      if (!isPlace(coords)) return;
      move({ center: [coords.lng, coords.lat], zoom, padding, durationMs });
    };
    const freeSize = ({ top, right, bottom, left }: MapPadding): Size => {
      const { width, height } = latest.current.facts;
      return { width: width - left - right, height: height - top - bottom };
    };
    const showAll = (places: readonly LatLng[], padding: MapPadding) => {
      const bounds = boundsOf(places);
      const [west, south, east, north] = bounds;
      const zoom = zoomFor(bounds, freeSize(padding));
      // Places next to each other would fill the view with bare ground.
      const center: MapLngLat = [(west + east) / 2, (south + north) / 2];
      const where = zoom > closestFit ? { center, zoom: closestFit } : { bounds };
      go({ ...where, padding, durationMs: moveMs.fit });
    };

    const fitPadding = (): MapPadding => {
      const { padding, hintHeight } = latest.current;
      return { ...padding, bottom: padding.bottom + hintHeight };
    };
    /** Whether the player and the place can be seen together close enough to be of use. */
    const fitsWindow = (place: LatLng): boolean => {
      const { coords } = latest.current;
      const size = freeSize(fitPadding());
      if (!(size.width > 0 && size.height > 0)) return false;
      const zoom = zoomFor(boundsOf([coords, place]), size);
      return Number.isFinite(zoom) && zoom >= mapDock.fitMinZoom;
    };
    const fitPlayerAnd = (place: LatLng, testZoom: boolean): boolean => {
      const { coords } = latest.current;
      if (!isPlace(coords) || !isPlace(place)) return false;
      if (testZoom && !fitsWindow(place)) return false;
      showAll([coords, place], fitPadding());
      return true;
    };

    const centreOn = (place: LatLng) => {
      const { facts, padding } = latest.current;
      const center: MapLngLat = [place.lng, place.lat];
      go({ center, zoom: facts.zoom, padding, durationMs: moveMs.fit });
    };
    /** Whether something lies over the place, or may do so where the camera is going. */
    const isCovered = (place: LatLng): boolean => {
      if (steadyNow() < movesUntil.current) return true;
      const { facts, padding } = latest.current;
      const { x, y } = offsetPx(facts.center, place, facts.zoom, facts.bearing);
      const [right, down] = [facts.width / 2 + x, facts.height / 2 + y];
      const isBeside = right < mapPoint.glow || right > facts.width - mapPoint.glow;
      return isBeside || down < padding.top || down > facts.height - padding.bottom;
    };

    return {
      go,
      recentreOnPlayer,
      showAll,
      fitPlayerAnd,
      /** From then on the camera does not go to where the player turns out to be. */
      stay: () => {
        settling.current = false;
        isLed.current = true;
        shown.from = latest.current.coords;
      },
      openCluster: ([lng = 0, lat = 0]: readonly number[], zoom: number) =>
        go({ center: [lng, lat], zoom, durationMs: moveMs.cluster, easing: 'fly' }),
      /** Shows the range for so long; without a stop it is in view already. */
      showRange: (stop: MapMove | null, ms: number) => {
        rangeUntil.current = steadyNow() + ms;
        settling.current = false;
        if (stop) go(stop);
      },
      faceNorth: () => go({ bearing: 0, pitch: 0, durationMs: moveMs.compass }),
      locate: () => {
        settling.current = false;
        isLed.current = false;
        recentreOnPlayer(moveMs.locate, latest.current.facts.zoom);
      },
      /** The player and the place together, or the place alone when they are too far apart. */
      showPlace: (place: LatLng) => {
        isLed.current = true;
        if (!fitPlayerAnd(place, true)) centreOn(place);
      },
      /** Something new hangs over the upper part of the map: the player comes out from under it. */
      clearPlayer: (target: LatLng | null) => {
        const { coords, facts, padding } = latest.current;
        const { x, y } = offsetPx(facts.center, coords, facts.zoom, facts.bearing);
        const down = facts.height / 2 + y;
        const isInView = Math.abs(x) < facts.width / 2 && down > 0;
        if (!isInView || down >= padding.top) return;
        if (!target || !fitPlayerAnd(target, true)) centreOn(coords);
      },
      /** Moves only when something lies over the place. */
      uncover: (place: LatLng) => {
        if (isCovered(place)) centreOn(place);
      },
    };
  }, [shown]);

  const { styleLoad, hasPreciseFix, isApproxFix, isTrustedFix } = input;
  const { focusCamera, whereToLookFit, isScanning } = input;
  const loaded = styleLoad > 0;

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
  const wasTrusted = useRef(isTrustedFix);
  if (isTrustedFix) wasTrusted.current = true;
  const isSure = wasTrusted.current;
  useEffect(() => {
    if (!isScanning) return;
    const { target } = latest.current;
    isLed.current = false;
    // The next target is shown after each scan, even if it has been shown before.
    shown.ids = new Set(target && [target.id]);
    shown.from = null;
  }, [isScanning, shown]);
  const found = useRef({ styleLoad: 0, isSure: false });
  useEffect(() => {
    if (styleLoad === 0 || !hasPreciseFix) return;
    // A phone's first position may be streets away from the one that it is sure of.
    if (isSure && isLed.current) shown.from = latest.current.coords;
    const turnsOut = isSure && !found.current.isSure && !isLed.current;
    if (found.current.styleLoad === styleLoad && !turnsOut) return;
    found.current = { styleLoad, isSure };
    if (turnsOut) {
      shown.ids.clear();
      shown.from = null;
    }
    const zoom = wasApprox.current ? latest.current.followZoom : undefined;
    wasApprox.current = false;
    camera.recentreOnPlayer(moveMs.centre, zoom);
  }, [styleLoad, hasPreciseFix, isSure, camera, shown]);

  useTargetFit({ ...input, loaded, isSure, shown, isLed, rangeUntil }, camera);

  const covered = useRef(input.padding.top);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only what covers more of the map moves it
  useEffect(() => {
    const isMore = input.padding.top > covered.current;
    covered.current = input.padding.top;
    if (!isMore || !loaded || !hasPreciseFix) return;
    // Where the camera is going is known once it is there.
    const arrivesIn = Math.max(0, movesUntil.current - steadyNow());
    const timer = setTimeout(() => camera.clearPlayer(latest.current.target), arrivesIn);
    return () => clearTimeout(timer);
  }, [input.padding.top, camera]);

  const flown = useRef<string | null>(null);
  useEffect(() => {
    if (!loaded || !focusCamera || flown.current === focusCamera.token) return;
    flown.current = focusCamera.token;
    const { windowWidth, sheet, padding } = latest.current;
    const {
      lat,
      lng,
      zoom = zoomForScreenSpan(lat, windowWidth, FOLLOW_SPAN_M.target),
    } = focusCamera;
    camera.stay();
    const flight: MapMove = { center: [lng, lat], zoom, durationMs: moveMs.fit };
    // A link opens the point's sheet as well, perhaps before the map is there.
    camera.go(sheet ? { ...flight, padding } : flight);
  }, [loaded, focusCamera, camera]);

  const handled = useRef<number | string | null>(null);
  useEffect(() => {
    if (!loaded || !whereToLookFit || handled.current === whereToLookFit.token) return;
    handled.current = whereToLookFit.token;
    const { coords, hasPreciseFix, padding } = latest.current;
    const places = [...whereToLookFit.points, ...(hasPreciseFix ? [coords] : [])].filter(isPlace);
    if (places.length === 0) return;
    camera.stay();
    camera.showAll(places, { ...padding, bottom: whereToLookFit.bottom + mapPoint.glow });
  }, [loaded, whereToLookFit, camera]);

  return camera;
}

export type MapCamera = ReturnType<typeof useMapCamera>;
