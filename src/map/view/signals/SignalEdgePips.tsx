import { type RefObject, useCallback, useEffect, useRef, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTipBottom } from '@/coach/useTipBottom';
import type { LatLng } from '@/contract/calls';
import { useGoal } from '@/goal/whereToLookQuery';
import { useNewbieChipOnMap } from '@/guidance/useNewbieChipOnMap';
import type { MapHandle, MapLngLat } from '@/platform/map/mapTypes';
import { mapDockLayout, mapHudLayout } from '@/tokens/dock';
import { mapDock, mapPlayer, mapPoint, mapRoute, touchMin } from '@/tokens/layout';
import { homeCall } from '@/tokens/screens';
import type { MapViewport } from '../mapFacts';
import { normalizeBearing } from '../viewGeometry';
import { type PipSpots, SignalPip } from './SignalPip';
import type { SignalEntry } from './signalSign';
import { type KeptFree, pointOnScreen, signalEdgePipCenters, signalEdgeZone } from './signalZone';

const { tag } = homeCall.goal;

type Props = {
  entries: readonly SignalEntry[];
  map: RefObject<MapHandle | null>;
  viewport: MapViewport;
  /** Pips avoid the player, the target and the distance label on the route between them. */
  player: LatLng;
  target: LatLng | null;
  distanceAt: MapLngLat | null;
  /** The point sheet is open. */
  hidden: boolean;
  reduceMotion: boolean;
  onPress: (signal: SignalEntry) => void;
};

/** Pips at the edge of the uncovered part of the map. Each points to a strong signal outside it. */
export function SignalEdgePips(props: Props) {
  const { entries, viewport, player, hidden, reduceMotion, onPress } = props;
  const insets = useSafeAreaInsets();
  const newbieChip = useNewbieChipOnMap();
  const tipBottom = useTipBottom(insets.top);
  // The tag of a suggested goal is below the second row. The newbie week's chip there reaches
  // further down.
  const goalTag = useGoal()?.suggested && !newbieChip ? tag.gap + tag.height : 0;
  const latest = useRef({ ...props, insets, newbieChip, tipBottom, goalTag });
  latest.current = { ...props, insets, newbieChip, tipBottom, goalTag };
  const [spots] = useState<PipSpots>(() => ({ corners: new Map(), pips: new Map() }));
  const [placed, setPlaced] = useState<ReadonlySet<string>>(new Set());

  const pass = useRef({ isRunning: false, isWanted: false });
  const place = useCallback(async () => {
    if (pass.current.isRunning) {
      pass.current.isWanted = true;
      return;
    }
    pass.current.isRunning = true;
    do {
      pass.current.isWanted = false;
      const outside = await signalsOutside(latest.current);
      if (!outside) continue;
      spots.corners = outside;
      for (const [id, corner] of outside) spots.pips.get(id)?.moveTo(corner);
      setPlaced((before) =>
        before.size === outside.size && [...outside.keys()].every((id) => before.has(id))
          ? before
          : new Set(outside.keys()),
      );
    } while (pass.current.isWanted);
    pass.current.isRunning = false;
  }, [spots]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when signals or overlays change
  useEffect(
    () => void place(),
    [entries, insets, newbieChip, tipBottom, goalTag, player, props.target, place],
  );
  useEffect(() => viewport.subscribe(place), [viewport, place]);

  return entries.map((entry) => (
    <SignalPip
      key={entry.signalId}
      entry={entry}
      spots={spots}
      visible={!hidden && entry.leaveAt === null && placed.has(entry.signalId)}
      reduceMotion={reduceMotion}
      onPress={onPress}
    />
  ));
}

type Place = Props & {
  insets: { top: number; bottom: number };
  newbieChip: boolean;
  tipBottom: number;
  goalTag: number;
};

/**
 * The top left corner of the pip for each signal outside the uncovered part; null until the map can
 * compute it.
 */
async function signalsOutside(all: Place) {
  const { entries, map, viewport, player, target, distanceAt } = all;
  const { insets, newbieChip, tipBottom, goalTag } = all;
  const staying = entries.filter(({ leaveAt }) => leaveAt === null);
  const { width, height } = viewport;
  const hud = { row2Bottom: Math.max(mapHudLayout(insets.top).row2Bottom + goalTag, tipBottom) };
  const compass = Math.abs(normalizeBearing(viewport.bearing)) > mapDock.compassMinDeg;
  const dock = mapDockLayout(insets.bottom);
  const zone = signalEdgeZone(hud, dock, width, height, { compass, newbieChip });
  if (!zone || !map.current || !viewport.seen || staying.length === 0) return null;
  const { project } = map.current;
  const seen = async ({ lng, lat }: LatLng) => {
    const known = pointOnScreen({ lat, lng }, viewport);
    if (known) return known;
    const point = await project([lng, lat]);
    return point && { x: point[0], y: point[1] };
  };
  const points = await Promise.all(staying.map(seen));
  const [lng, lat] = distanceAt ?? [];
  const kept = [
    { place: player, r: mapPlayer.halo / 2 },
    { place: target, r: mapPoint.disc + mapPoint.targetRing },
    {
      place: lng === undefined || lat === undefined ? null : { lng, lat },
      r: mapRoute.chipReach,
    },
  ];
  const things: KeptFree[] = [];
  for (const { place, r } of kept) {
    const point = place && (await seen(place));
    if (point) things.push({ ...point, r });
  }
  if (points.every((point) => point === null)) return null;
  const corners: PipSpots['corners'] = new Map();
  for (const [i, center] of signalEdgePipCenters(points, zone, things).entries()) {
    const corner = center && { x: center.x - touchMin / 2, y: center.y - touchMin / 2 };
    if (corner) corners.set(staying[i]!.signalId, corner);
  }
  return corners;
}
