import { useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { hapticFifthDouble } from '@/foundation/haptics';
import { isMotionReduced } from '@/foundation/reduceMotion';
import { animateTo, breathe, jumpTo, play } from '@/foundation/ui/motion';
import { scanCharge } from '@/tokens/sweep';

const { flash, haptic, breath } = scanCharge;

/** Number of fifth scans that the gauge has shown. Vibrates with each of them. */
export function useFifthScans(lit: number, isFifth: boolean): number {
  const [shown, setShown] = useState({ lit, fifths: 0 });
  if (shown.lit !== lit) setShown({ lit, fifths: shown.fifths + (isFifth ? 1 : 0) });
  useEffect(() => {
    if (shown.fifths > 0) hapticFifthDouble(haptic.gapMs);
  }, [shown.fifths]);
  return shown.fifths;
}

/**
 * Opacity of a part that flashes with each fifth scan. All parts light up together, and fade in the
 * order of their `index`.
 */
export function useFifthFlash(fifths: number, index: number): Animated.Value {
  const opacity = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    if (fifths === 0 || isMotionReduced()) return;
    const out = { delay: flash.holdMs + index * flash.stepMs, dur: flash.outMs };
    return play(
      Animated.sequence([
        animateTo(opacity, { delay: 0, dur: flash.inMs }),
        animateTo(opacity, out, { toValue: 0, easing: Easing.inOut(Easing.ease) }),
      ]),
    );
  }, [fifths, index, opacity]);
  return opacity;
}

const breathSteps = breath.halfMs / 50;
/**
 * Android renders a frame only when the opacity changes. This animation can run for hours, and 20
 * steps per second look as smooth as 60.
 */
const breathCurve = (share: number) =>
  Easing.inOut(Easing.sin)(Math.round(share * breathSteps) / breathSteps);

/** Pulses the full star until the next scan. */
export function useBreath(breathes: boolean): Animated.Value {
  const value = useRef(new Animated.Value(1)).current;
  useEffect(() => {
    if (!breathes) return;
    const { min: low, halfMs } = breath;
    const loop = breathe(value, { low, halfMs, easing: breathCurve });
    loop.start();
    return () => {
      loop.stop();
      jumpTo(value).start();
    };
  }, [breathes, value]);
  return value;
}
