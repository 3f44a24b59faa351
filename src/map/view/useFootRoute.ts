import { useIsFocused } from 'expo-router';
import type { Position } from 'geojson';
import { useEffect, useReducer, useRef, useState } from 'react';
import { api } from '@/api/api';
import { onServerReturn } from '@/api/serverReturn';
import type { LatLng } from '@/contract/calls';
import { lngBeside } from '@/platform/location/metresBetween';
import { isValidPosition } from '@/points/geo';
import { liveDistanceM, type MarkerPoint, reachOf } from '@/points/reach';
import type { MapBodyProps } from './mapBodyProps';

export type FootRouteEnds = { from: LatLng; to: LatLng };

const askAgainM = 30;

/**
 * The walking route between two positions. While the player walks, the last route stays until a
 * newer one arrives. A new target starts without a route.
 */
export function useFootRoute(ends: FootRouteEnds | null): Position[] | null {
  const usable = ends && isValidPosition(ends.from) && isValidPosition(ends.to) ? ends : null;
  const target = usable && `${usable.to.lat},${usable.to.lng}`;
  const [route, setRoute] = useState<{ target: string; path: Position[] } | null>(null);
  const lastAsk = useRef<{ target: string; from: LatLng; failed?: true } | null>(null);
  const generation = useRef(0);
  const [repeats, repeat] = useReducer((count: number) => count + 1, 0);
  useEffect(
    () =>
      onServerReturn(() => {
        if (!lastAsk.current?.failed) return;
        lastAsk.current = null;
        repeat();
      }),
    [],
  );

  const inView = useIsFocused();
  const from = usable?.from;
  const to = usable?.to;
  // biome-ignore lint/correctness/useExhaustiveDependencies: compares the coordinates, not the objects
  useEffect(() => {
    if (!inView) return;
    if (!from || !to || !target) {
      lastAsk.current = null;
      return;
    }
    const last = lastAsk.current;
    if (last?.target === target && liveDistanceM(last.from, from) < askAgainM) return;
    const ask: typeof lastAsk.current = { target, from };
    lastAsk.current = ask;
    generation.current += 1;
    const asked = generation.current;

    const settle = (path: Position[] | null) => {
      if (generation.current !== asked) return;
      if (path) setRoute({ target, path });
      else setRoute((held) => (held?.target === target ? held : null));
    };
    api.getFootRoute(from, to).then(
      ({ source, coordinates }) => {
        const onFoot = source === 'osrm_foot' && coordinates.length >= 2;
        settle(onFoot ? coordinates.map(([lng, lat]) => [lngBeside(lng, from.lng), lat]) : null);
      },
      () => {
        ask.failed = true;
        settle(null);
      },
    );
  }, [inView, target, from?.lat, from?.lng, repeats]);

  return route && route.target === target ? route.path : null;
}

/** The route to the selected point, if the player asked for it, and the one to a distant target. */
export function useMapRoutes(props: MapBodyProps, target: MarkerPoint | null, isReady: boolean) {
  const { coords, selectedId, selectedCoords } = props;
  const shownId = props.showRouteLine && selectedCoords ? selectedId : null;
  const isPrecise = props.hasPreciseFix && props.approxFixRadiusM === null;
  const distanceM = target ? liveDistanceM(coords, target) : Number.NaN;
  const reachM = target ? reachOf(target, props.adminScanRangeM) : 0;
  const leads = isReady && props.routeFixTrusted && isPrecise && distanceM > reachM;

  const selectionPath = useFootRoute(
    shownId !== null && selectedCoords ? { from: coords, to: selectedCoords } : null,
  );
  const route = useFootRoute(
    target && leads && shownId !== target.id ? { from: coords, to: target } : null,
  );
  return { distanceM, isOnTarget: distanceM <= reachM, selectionPath, route };
}
