import { type RefObject, useEffect, useRef } from 'react';
import type { LatLng } from '@/contract/calls';
import { monotonicNow } from '@/platform/clock/clock';
import { isValidPosition } from '@/points/geo';
import { liveDistanceM } from '@/points/reach';
import type { CameraInput } from './useMapCamera';

/** Larger than the GPS drift of a player who stands still. */
const walkedOnM = 50;
/** A larger distance between two fixes is a GPS jump, which is corrected within this time. */
const jumpEndsMs = 20_000;

/** Targets and routes that the camera has shown, each once. */
export type ShownTargets = {
  ids: Set<string>;
  /** Ids of the targets whose route was shown. */
  routes: Set<string>;
  /** The player's position when the camera last moved to a target or was moved by hand. */
  from: LatLng | null;
};

type Input = CameraInput & {
  loaded: boolean;
  isSure: boolean;
  shown: ShownTargets;
  /** The player has chosen the current view. */
  keepsView: RefObject<boolean>;
  /** The camera shows something else until this time. */
  rangeUntil: RefObject<number>;
};

type Camera = {
  fitPlayerAnd: (place: LatLng, testZoom: boolean) => boolean;
  uncover: (place: LatLng) => void;
  uncoverRoute: (target: LatLng) => void;
};

/**
 * Shows each target once, together with the player. Keeps a target with an open sheet above the
 * sheet.
 */
export function useTargetFit(input: Input, camera: Camera): void {
  const { loaded, coords, hasPreciseFix, isSure, target, pointSheetOpen: isOpen } = input;
  const { shown, keepsView, rangeUntil } = input;
  const placed = target !== null && isValidPosition(target);
  // Wait for the sheet's height, or the camera could not keep the point above the sheet.
  const waits = isOpen && !input.sheetHeight;
  const fix = useRef({ coords, isNew: false, jumpedAt: 0 }).current;
  useEffect(() => {
    if (liveDistanceM(fix.coords, coords) >= walkedOnM) fix.jumpedAt = monotonicNow();
    fix.isNew = fix.coords !== coords;
    fix.coords = coords;
  });
  const hasWalkedOn = () => shown.from !== null && liveDistanceM(shown.from, coords) >= walkedOnM;
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs once for each target
  useEffect(() => {
    if (!loaded || !hasPreciseFix || !target || !placed || waits) return;
    if (shown.ids.has(target.id)) {
      if (isOpen) camera.uncover(target);
      return;
    }
    const show = () => {
      shown.ids.add(target.id);
      if (monotonicNow() < rangeUntil.current) return;
      shown.from = fix.coords;
      if (!camera.fitPlayerAnd(target, true) && isOpen) camera.uncover(target);
    };
    if (isOpen) return show();
    if (!keepsView.current && (!fix.isNew || !shown.from)) return show();
    // Keep the view unless the player has walked on. Half way between two targets, GPS drift alone
    // would switch between them.
    if (!hasWalkedOn()) return;
    const showNext = () => {
      keepsView.current = false;
      show();
    };
    const timer = setTimeout(showNext, Math.max(0, fix.jumpedAt + jumpEndsMs - monotonicNow()));
    return () => clearTimeout(timer);
  }, [loaded, hasPreciseFix, isSure, target?.id, placed, isOpen, waits, hasWalkedOn(), camera]);

  const hasRoute = input.route !== null;
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs once for each route, not for its updates
  useEffect(() => {
    // The route arrives after the camera has shown its target. It disappears while the GPS is
    // imprecise, and must not move the camera again when it returns.
    if (!hasRoute || !target || !shown.ids.has(target.id) || isOpen) return;
    if (shown.routes.has(target.id)) return;
    shown.routes.add(target.id);
    if (!keepsView.current && monotonicNow() >= rangeUntil.current) camera.uncoverRoute(target);
  }, [hasRoute, target?.id, camera]);
}
