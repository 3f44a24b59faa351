import { useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { soundShinyCard } from '@/foundation/sounds';
import { fadeTo } from '@/foundation/ui/motion';
import { useTimedCallbacks } from '@/reveal/useTimedCallbacks';
import { duration } from '@/tokens/layout';
import { reveal } from '@/tokens/reveal';
import { type ScanShine, shineNameDelayMs } from './scanShine';

const { flash, reduceMotionFadeMs } = reveal;
const ease = Easing.inOut(Easing.ease);
const tierIndex = { RARE: 2, VERY_RARE: 3, SINGULAR: 4 } as const;

/** Index of the finish in tables that have one entry for each of the poster's five tiers. */
export const shineTierIndex = ({ tier }: Extract<ScanShine, { kind: 'glow' }>) => tierIndex[tier];

/** Plays the light effect, and delays the name until the glow has risen. */
export function useFinishShine(shine: ScanShine, active: boolean, reduceMotion: boolean) {
  const glow = useRef(new Animated.Value(0)).current;
  const [released, setReleased] = useState(false);
  const nameDelayMs = shineNameDelayMs(shine, reduceMotion, reduceMotionFadeMs);
  useEffect(() => {
    if (!active) return;
    const run = shineRun(glow, shine, reduceMotion);
    run?.start();
    return () => run?.stop();
  }, [active, shine, reduceMotion, glow]);

  const glows = shine.kind === 'glow';
  const soundMs = glows && !reduceMotion ? shine.timing.startMs : reduceMotionFadeMs;
  useTimedCallbacks(
    [
      [soundMs, soundShinyCard],
      [nameDelayMs, () => setReleased(true)],
    ],
    active && glows,
  );
  return { glow, nameHeld: active && glows && !released };
}

function shineRun(glow: Animated.Value, shine: ScanShine, reduceMotion: boolean) {
  const step = (toValue: number, delay: number, dur: number, easing = ease) =>
    fadeTo(glow, toValue, { delay, dur }, easing);
  if (shine.kind === 'none') return null;
  if (shine.kind === 'glint') {
    const { peakOpacity, inMs, outMs } = flash;
    return Animated.sequence([step(peakOpacity, 0, inMs), step(0, 0, outMs)]);
  }
  const rest = reveal.findGlow.opacity[shineTierIndex(shine)];
  if (reduceMotion) return step(rest, 0, reduceMotionFadeMs);
  const { startMs, inMs, peak, nameAtMs } = shine.timing;
  return Animated.sequence([
    step(peak, startMs, inMs, Easing.out(Easing.ease)),
    step(rest, Math.max(0, nameAtMs - startMs - inMs), duration.base),
  ]);
}
