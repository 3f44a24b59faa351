import { useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { clamp01 } from '@/foundation/clamp01';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { animateTo, jumpTo } from '@/foundation/ui/motion';
import { blink } from '@/foundation/ui/pops';
import { xpBar } from '@/tokens/layout';

export type XpFillInput = {
  progress: number;
  /** Null renders an empty bar. */
  level: number | null;
  /**
   * Progress from which the bar starts on mount. Without it, the bar starts at its current
   * progress.
   */
  fromProgress?: number;
  delayMs: number;
  /** True if the player has skipped the animation. The bar then jumps to its final value. */
  finished?: boolean;
};

type Shown = { value: number; level: number | null };
type XpLeg = { to: number; ms: number };

/**
 * Steps of the animation between two values. After a new level, the bar fills up, then restarts.
 */
export function xpFillLegs(before: Shown, now: Shown, jumps: boolean): XpLeg[] {
  const rises = before.level !== null && now.level !== null && now.level > before.level;
  if (!rises && before.value === now.value) return [];
  if (jumps) return [{ to: now.value, ms: 0 }];
  if (!rises) return [{ to: now.value, ms: xpBar.fillMs }];
  const rest = 1 - before.value;
  const distance = rest + now.value;
  const timeFor = (way: number) => (distance > 0 ? Math.round((xpBar.fillMs * way) / distance) : 0);
  return [
    { to: 1, ms: timeFor(rest) },
    { to: 0, ms: 0 },
    { to: now.value, ms: timeFor(now.value) },
  ];
}

const move = (value: Animated.Value, toValue: number, duration: number, delay = 0) =>
  animateTo(value, { delay, dur: duration }, { toValue, easing: Easing.out(Easing.cubic) });

/** The bar's fill, from 0 to 1, as an animated value. */
export function useXpFill(input: XpFillInput) {
  const { progress, level, fromProgress, delayMs, finished = false } = input;
  const reduceMotion = useReduceMotion();
  const target = level === null ? 0 : clamp01(progress);
  const [start] = useState(level === null ? 0 : clamp01(fromProgress ?? progress));
  const fill = useRef(new Animated.Value(start)).current;
  const shown = useRef<Shown>({ value: start, level });
  const placed = fromProgress !== undefined;

  useEffect(() => {
    const before = shown.current;
    const now = { value: target, level };
    shown.current = now;
    // The first response sets the initial value, so it is not animated as progress.
    const appears = before.level === null && level !== null && !placed;
    const legs = xpFillLegs(before, now, reduceMotion || appears);
    if (legs.length === 0) return;
    const waits = legs.length === 1 && legs[0]?.ms === 0 ? 0 : delayMs;
    const runs = legs.map(({ to, ms }, index) => move(fill, to, ms, index === 0 ? waits : 0));
    // A new animation replaces the running one and continues from the current fill.
    Animated.sequence(runs).start();
  }, [fill, target, level, placed, reduceMotion, delayMs]);
  useEffect(() => {
    if (finished) jumpTo(fill, target).start();
  }, [fill, target, finished]);
  useEffect(() => () => fill.stopAnimation(), [fill]);
  return fill;
}

/** Opacity that dips once for each new `seq`. */
export function useXpFlash(seq: number) {
  const reduceMotion = useReduceMotion();
  const opacity = useRef(new Animated.Value(1)).current;
  const flashed = useRef(0);
  useEffect(() => {
    if (seq === flashed.current) return;
    flashed.current = seq;
    if (seq <= 0 || reduceMotion) return;
    // A new flash replaces the running one, and both end at full opacity.
    blink(opacity, 1).start();
  }, [opacity, seq, reduceMotion]);
  return opacity;
}
