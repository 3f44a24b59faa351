import { useEffect, useMemo, useRef, useState } from 'react';
import { setBadgeUpsHeld } from '@/badges/badgeUpStore';
import { posterInReport } from '@/find/reportRules';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { onPlayerChange } from '@/session/sessionStore';
import { duration } from '@/tokens/layout';
import { createScanRoad, roadAtRest, type ScanRoadView } from './scanRoadActions';
import { useCtaRefusal } from './useCtaRefusal';
import type { MapExplorationState } from './useMapExploration';
import { useScanSweepSound } from './useScanSweepSound';

/** Carries the map tab's scans from touch to report; see `createScanRoad`. */
export function useScanRoad(explore: MapExplorationState, fastScan: boolean) {
  const [view, setView] = useState(roadAtRest);
  const reduceMotion = useReduceMotion();
  const now = useRef({ explore, view, reduceMotion, fastScan });
  now.current = { explore, view, reduceMotion, fastScan };
  const road = useMemo(
    () =>
      createScanRoad(
        () => now.current,
        (part) => setView((drawn) => ({ ...drawn, ...part })),
      ),
    [],
  );

  const { lastScanResult, scan } = explore;
  useEffect(() => {
    if (lastScanResult && !view.scene) road.answered(lastScanResult);
  }, [lastScanResult, view.scene, road]);
  useEffect(() => {
    if (scan.lastFailure) road.failed();
  }, [scan.lastFailure, road]);
  useEffect(() => {
    const stop = onPlayerChange(road.forget);
    return () => {
      stop();
      road.forget();
    };
  }, [road]);

  useHeldBadgeUps(view);
  useScanSweepSound(view.phase === 'sweep' && !reduceMotion);
  const refusal = useCtaRefusal(scan.lastFailure, road.scannedId);

  return {
    ...road,
    ...view,
    scene: view.scene && { ...view.scene, ...road.scene },
    refusal,
    busy: view.scene !== null || view.report !== null,
  };
}

export type ScanRoad = ReturnType<typeof useScanRoad>;

/** The player sees the map again first. */
const releaseAfterMs = duration.slow;

/** A poster, or the first parts of one, has the stage to itself: new badges wait until the player is back on the map. */
function useHeldBadgeUps({ phase, scene, report }: ScanRoadView): void {
  const onStage =
    report !== null &&
    (report.result.status === 'sample' || posterInReport(report.result, report.findShown));
  const held = phase !== 'idle' || scene !== null || onStage;
  useEffect(() => {
    if (held) return setBadgeUpsHeld(true, 'scan');
    const timer = setTimeout(() => setBadgeUpsHeld(false, 'scan'), releaseAfterMs);
    return () => clearTimeout(timer);
  }, [held]);
}
