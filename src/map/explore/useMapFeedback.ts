import { useEffect, useRef, useState } from 'react';
import { hapticPointReady } from '@/foundation/haptics';
import { useLocaleStore } from '@/i18n/localeStore';
import { logActivity, toastAndLogMessage } from '@/journal/activityLogActions';
import type { LatLng } from '@/points/geo';
import { liveDistanceM, pointRevived, reachOf } from '@/points/reach';
import { CTA_HAPTIC_EXIT_MARGIN_M, ctaHapticStep } from '@/points/reachHaptic';
import { scanFailureMessage, scanFailureTone } from '@/scan/scanFailure';
import type { MapExplorationState } from './useMapExploration';

export type RevivalFlash = LatLng & { token: number };
export type FlagAppear = { pointId: string; token: number };

/** A point that comes within reach is felt, once. */
export function usePointReadyHaptic(explore: MapExplorationState, sceneOpen: boolean): void {
  const { coords, fixTrusted, mapPointsForMapMarkers: points, activeRelaxedRangeM } = explore;
  const inside = useRef<ReadonlySet<string>>(new Set());
  useEffect(() => {
    if (!coords || !fixTrusted) return;
    const step = ctaHapticStep(inside.current, coords, points, activeRelaxedRangeM);
    inside.current = step.inside;
    if (step.entered.length > 0 && !sceneOpen) hapticPointReady();
  }, [coords, fixTrusted, points, activeRelaxedRangeM, sceneOpen]);
}

/** The point near the player that has just woken up, for a flash on the map. */
export function useRevivalFlash(explore: MapExplorationState): RevivalFlash | null {
  const { mapItems } = explore;
  const latest = useRef(explore);
  latest.current = explore;
  const known = useRef<ReadonlyMap<string, boolean>>(new Map());
  const [flash, setFlash] = useState<RevivalFlash | null>(null);

  useEffect(() => {
    const { coords, fixTrusted, activeRelaxedRangeM } = latest.current;
    const before = known.current;
    known.current = new Map(mapItems.map((point) => [point.id, pointRevived(point)]));
    if (!coords || !fixTrusted) return;
    const woken = mapItems
      .filter((point) => pointRevived(point) && before.get(point.id) === false)
      .map((point) => {
        const reach = reachOf(point, activeRelaxedRangeM);
        return { point, beyondM: liveDistanceM(coords, point) - reach };
      })
      .filter(({ beyondM }) => beyondM <= CTA_HAPTIC_EXIT_MARGIN_M);
    const last = woken.at(-1);
    if (!last) return;
    const { lat, lng } = last.point;
    setFlash((now) => ({ lat, lng, token: (now?.token ?? 0) + 1 }));
    // Within reach the main button's own haptic speaks for the point.
    if (woken.some(({ beyondM }) => beyondM > 0)) hapticPointReady();
  }, [mapItems]);

  return flash;
}

/** The point that this player has just read before anyone else. */
export function useFlagAppear({ lastScanResult }: MapExplorationState): FlagAppear | null {
  const [flag, setFlag] = useState<FlagAppear | null>(null);
  useEffect(() => {
    const first = lastScanResult?.firstFinder;
    const pointId = lastScanResult?.site?.mapPointId;
    if (!first?.justFound || !first.mapFlag || !pointId) return;
    setFlag((now) => ({ pointId, token: (now?.token ?? 0) + 1 }));
  }, [lastScanResult]);
  return flag;
}

/** A scan from too far away is explained by the main button; without one in view, by a toast. */
export function useTooFarToast({ scan }: MapExplorationState, buttonShown: boolean): void {
  const { lastFailure } = scan;
  const shown = useRef(buttonShown);
  shown.current = buttonShown;
  useEffect(() => {
    if (lastFailure?.code !== 'OUT_OF_RANGE' || shown.current) return;
    const message = scanFailureMessage(lastFailure, useLocaleStore.getState().lang);
    toastAndLogMessage(message, scanFailureTone(lastFailure));
  }, [lastFailure]);
}

/** The journal's first line, once the map has both a place and a player. */
export function useWelcomeLine(ready: boolean): void {
  const written = useRef(false);
  useEffect(() => {
    if (!ready || written.current) return;
    written.current = true;
    logActivity('activityLog.welcome');
  }, [ready]);
}
