import { useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { hapticFifthDouble } from '@/foundation/haptics';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { animateTo, breathe, fadeTo, jumpTo } from '@/foundation/ui/motion';
import { reveal } from '@/tokens/reveal';
import { scanCharge } from '@/tokens/sweep';

/**
 * How a change of the charge is animated: not at all, as a segment that lights up, or as the fifth
 * scan.
 */
export type ChargeTransition = 'snap' | 'ignite' | 'fifth';

type ChargeState = {
  segments: number;
  lit: number;
  /** True if every segment is lit. */
  full: boolean;
  /** True if the next scan is the fifth scan. */
  bright: boolean;
};

const { igniteMs, flash, haptic, breath } = scanCharge;
const ease = Easing.inOut(Easing.ease);
const ignite = { delay: 0, dur: igniteMs };
const level = (on: boolean) => new Animated.Value(on ? 1 : 0);

const newLevels = ({ segments, lit, full, bright }: ChargeState) => ({
  lit: Array.from({ length: segments }, (_, index) => level(index < lit)),
  flash: Array.from({ length: segments }, () => level(false)),
  raysLit: level(full),
  breath: level(true),
  brightRays: level(bright),
  discFlash: level(false),
  outline: level(bright),
});
type Levels = ReturnType<typeof newLevels>;

/** Animated brightness of each part of the gauge. Animates only when the charge changes. */
export function useChargeLevels(
  state: ChargeState,
  transition: ChargeTransition,
  breathe: boolean,
) {
  const reduceMotion = useReduceMotion();
  const [levels] = useState(() => newLevels(state));
  const drawn = useRef(state);
  const litRun = useRef<Animated.CompositeAnimation>(null);
  const brightRun = useRef<Animated.CompositeAnimation>(null);
  const cascading = useRef(false);

  useEffect(() => {
    const before = drawn.current;
    drawn.current = state;
    if (before.lit !== state.lit) {
      litRun.current?.stop();
      cascading.current = transition === 'fifth';
      if (cascading.current) {
        brightRun.current?.stop();
        hapticFifthDouble(haptic.gapMs);
        litRun.current = reduceMotion ? fadeAllOut(levels) : cascade(levels);
      } else litRun.current = light(levels, state, transition === 'ignite');
      litRun.current.start(({ finished }) => {
        if (finished) cascading.current = false;
      });
    }
    // The cascade also turns off the rays and the outline.
    if (before.bright === state.bright || cascading.current) return;
    brightRun.current?.stop();
    brightRun.current = Animated.parallel(
      [levels.brightRays, levels.outline].map((each) =>
        turn(each, state.bright, transition !== 'snap'),
      ),
    );
    brightRun.current.start();
  });

  useEffect(
    () => () => {
      litRun.current?.stop();
      brightRun.current?.stop();
    },
    [],
  );

  useBreath(levels.breath, breathe && state.full && !state.bright && !reduceMotion);
  return levels;
}

const turn = (each: Animated.Value, on: boolean, slowly: boolean) => {
  const toValue = on ? 1 : 0;
  return slowly ? animateTo(each, ignite, { toValue, easing: ease }) : jumpTo(each, toValue);
};

function light({ lit, flash, raysLit, discFlash }: Levels, state: ChargeState, slowly: boolean) {
  return Animated.parallel([
    ...lit.map((each, index) => turn(each, index < state.lit, slowly)),
    turn(raysLit, state.full, slowly),
    ...[...flash, discFlash].map((each) => jumpTo(each, 0)),
  ]);
}

/**
 * All parts flash. During the flash the segments are emptied, then the light fades from the bottom
 * up.
 */
function cascade(levels: Levels) {
  const { lit, raysLit, brightRays, discFlash, outline } = levels;
  const up = { delay: 0, dur: flash.inMs };
  const out = (each: Animated.Value, index: number) =>
    animateTo(
      each,
      { delay: flash.holdMs + index * flash.stepMs, dur: flash.outMs },
      { toValue: 0, easing: ease },
    );
  return Animated.sequence([
    Animated.parallel([...levels.flash, discFlash, brightRays].map((each) => animateTo(each, up))),
    Animated.parallel([
      ...[...lit, raysLit].map((each) => jumpTo(each, 0)),
      ...levels.flash.map(out),
      ...[discFlash, brightRays, outline].map((each) => out(each, levels.flash.length)),
    ]),
  ]);
}

function fadeAllOut({ breath: _, lit, flash: flashes, ...single }: Levels) {
  const step = { delay: flash.holdMs, dur: reveal.reduceMotionFadeMs };
  const all = [...lit, ...flashes, ...Object.values(single)];
  return Animated.parallel(all.map((each) => fadeTo(each, 0, step, ease)));
}

const breathSteps = breath.halfMs / 50;
/**
 * Android renders a frame only when the opacity changes. This animation can run for hours, and 20
 * steps per second look as smooth as 60.
 */
const breathCurve = (share: number) =>
  Easing.inOut(Easing.sin)(Math.round(share * breathSteps) / breathSteps);

/** Pulses the full star until the next scan. */
function useBreath(value: Animated.Value, breathes: boolean): void {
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
}
