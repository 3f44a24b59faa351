import { type RefObject, useEffect, useRef } from 'react';
import { steadyNow } from '@/platform/clock/clock';
import { distanceMetersApprox, isPlace, type LatLng } from '@/points/geo';

/** The position of a player who stands still drifts by less. */
const walkedOnM = 50;
/** Nobody walks as far from one fix to the next: it has jumped, and comes back before this. */
const jumpEndsMs = 20_000;
const metresFrom = (a: LatLng, b: LatLng) => distanceMetersApprox(a.lat, a.lng, b.lat, b.lng);

/** Targets that the camera has shown, and where the player was when it last moved for one, or by hand. */
export type ShownTargets = { ids: Set<string>; from: LatLng | null };

type Input = {
  loaded: boolean;
  coords: LatLng;
  hasPreciseFix: boolean;
  isSure: boolean;
  target: (LatLng & { id: string }) | null;
  sheet: { height: number } | null;
  shown: ShownTargets;
  /** The view is the player's own. */
  isLed: RefObject<boolean>;
  /** Until then the camera shows something else. */
  rangeUntil: RefObject<number>;
};

type Camera = {
  fitPlayerAnd: (place: LatLng, testZoom: boolean) => boolean;
  uncover: (place: LatLng) => void;
};

/** Shows each target once, together with the player, and one with an open sheet above that. */
export function useTargetFit(input: Input, camera: Camera): void {
  const { loaded, coords, hasPreciseFix, isSure, target, sheet } = input;
  const { shown, isLed, rangeUntil } = input;
  const placed = target !== null && isPlace(target);
  // A sheet covers much of the map: only once it is laid out can its point be kept in view above it.
  const isOpen = sheet !== null;
  const waits = sheet?.height === 0;
  const fix = useRef({ coords, isNew: false, jumpedAt: 0 }).current;
  useEffect(() => {
    if (metresFrom(fix.coords, coords) >= walkedOnM) fix.jumpedAt = steadyNow();
    fix.isNew = fix.coords !== coords;
    fix.coords = coords;
  });
  const hasWalkedOn = () => shown.from !== null && metresFrom(shown.from, coords) >= walkedOnM;
  // biome-ignore lint/correctness/useExhaustiveDependencies: tried once for each target
  useEffect(() => {
    if (!loaded || !hasPreciseFix || !target || !placed || waits) return;
    if (shown.ids.has(target.id)) {
      if (sheet) camera.uncover(target);
      return;
    }
    const show = () => {
      shown.ids.add(target.id);
      if (steadyNow() < rangeUntil.current) return;
      shown.from = fix.coords;
      if (!camera.fitPlayerAnd(target, true) && sheet) camera.uncover(target);
    };
    if (sheet) return show();
    if (!isLed.current && (!fix.isNew || !shown.from)) return show();
    // A player who stands still keeps the view: half way between two targets, the position drifts from one to the other.
    if (!hasWalkedOn()) return;
    const showNext = () => {
      isLed.current = false;
      show();
    };
    const timer = setTimeout(showNext, Math.max(0, fix.jumpedAt + jumpEndsMs - steadyNow()));
    return () => clearTimeout(timer);
  }, [loaded, hasPreciseFix, isSure, target?.id, placed, isOpen, waits, hasWalkedOn(), camera]);
}
