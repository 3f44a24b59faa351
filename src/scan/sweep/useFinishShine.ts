import { useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { soundShinyCard } from '@/foundation/sounds';
import { fadeTo } from '@/foundation/ui/motion';
import { duration } from '@/tokens/layout';
import { reveal } from '@/tokens/reveal';
import { type ScanShine, shineNameDelayMs } from './scanShine';

const { flash, reduceMotionFadeMs } = reveal;
const ease = Easing.inOut(Easing.ease);
const posterTier = { RARE: 3, VERY_RARE: 4, SINGULAR: 5 } as const;

/** Index of the finish in tables that have one entry for each of the poster's five tiers. */
export const shineTierIndex = (shine: Extract<ScanShine, { kind: 'glow' }>): 2 | 3 | 4 =>
  (posterTier[shine.tier] - 1) as 2 | 3 | 4;

/** Plays the light effect once, and delays the name until the glow has risen. */
export function useFinishShine(shine: ScanShine, active: boolean, reduceMotion: boolean) {
  const glow = useRef(new Animated.Value(0)).current;
  const [released, setReleased] = useState(false);
  const latest = useRef(shine);
  latest.current = shine;
  const started = useRef<(() => void) | null>(null);

  useEffect(() => {
    if (!active || started.current) return;
    const shown = latest.current;
    const run = shineRun(glow, shown, reduceMotion);
    run?.start();
    const timers: ReturnType<typeof setTimeout>[] = [];
    const nameDelayMs = shineNameDelayMs(shown, reduceMotion, reduceMotionFadeMs);
    if (nameDelayMs > 0) timers.push(setTimeout(() => setReleased(true), nameDelayMs));
    if (shown.kind === 'glow') {
      const soundMs = reduceMotion ? reduceMotionFadeMs : shown.timing.startMs;
      timers.push(setTimeout(soundShinyCard, soundMs));
    }
    started.current = () => {
      run?.stop();
      for (const timer of timers) clearTimeout(timer);
    };
  }, [active, reduceMotion, glow]);
  useEffect(() => () => started.current?.(), []);

  const holdsName = shineNameDelayMs(shine, reduceMotion, reduceMotionFadeMs) > 0;
  return { glow, nameHeld: active && holdsName && !released };
}

function shineRun(glow: Animated.Value, shine: ScanShine, reduceMotion: boolean) {
  const step = (toValue: number, delay: number, dur: number, easing = ease) =>
    fadeTo(glow, toValue, { delay, dur }, easing);
  if (shine.kind === 'none') return null;
  if (shine.kind === 'glint') {
    const [inMs, outMs] = reduceMotion
      ? [reduceMotionFadeMs, reduceMotionFadeMs]
      : [flash.inMs, flash.outMs];
    return Animated.sequence([step(flash.peakOpacity, 0, inMs), step(0, 0, outMs)]);
  }
  const rest = reveal.findGlow.opacity[shineTierIndex(shine)];
  if (reduceMotion) return step(rest, 0, reduceMotionFadeMs);
  const { startMs, inMs, peak, nameAtMs } = shine.timing;
  return Animated.sequence([
    step(peak, startMs, inMs, Easing.out(Easing.ease)),
    step(rest, Math.max(0, nameAtMs - startMs - inMs), duration.base),
  ]);
}
