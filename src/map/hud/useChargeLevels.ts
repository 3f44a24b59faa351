import { useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { hapticFifthDouble } from '@/foundation/haptics';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { reveal } from '@/foundation/tokens/reveal';
import { scanCharge } from '@/foundation/tokens/sweep';
import { jumpTo, runTo } from '@/foundation/ui/runTo';

/** How a change of the charge is shown: at once, as a light that comes on, or as the bright scan. */
export type ChargeTransition = 'snap' | 'ignite' | 'fifth';

type ChargeState = {
  segments: number;
  lit: number;
  /** Every segment is lit. */
  full: boolean;
};

const { igniteMs, flash, haptic } = scanCharge;
const ease = Easing.inOut(Easing.ease);
const ignite = { delay: 0, dur: igniteMs };
const level = (on: boolean) => new Animated.Value(on ? 1 : 0);

const newLevels = ({ segments, lit, full }: ChargeState) => ({
  lit: Array.from({ length: segments }, (_, index) => level(index < lit)),
  flash: Array.from({ length: segments }, () => level(false)),
  raysLit: level(full),
  brightRays: level(false),
  discFlash: level(false),
});
type Levels = ReturnType<typeof newLevels>;

/** How strongly each light of the gauge shines. Only a change moves them. */
export function useChargeLevels(state: ChargeState, transition: ChargeTransition) {
  const reduceMotion = useReduceMotion();
  const [levels] = useState(() => newLevels(state));
  const drawnLit = useRef(state.lit);
  const run = useRef<Animated.CompositeAnimation>(null);

  useEffect(() => {
    if (drawnLit.current === state.lit) return;
    drawnLit.current = state.lit;
    run.current?.stop();
    if (transition === 'fifth') {
      hapticFifthDouble(haptic.gapMs);
      run.current = reduceMotion ? fadeAllOut(levels) : cascade(levels);
    } else run.current = light(levels, state, transition === 'ignite');
    run.current.start();
  });

  useEffect(() => () => run.current?.stop(), []);
  return levels;
}

const turn = (each: Animated.Value, on: boolean, slowly: boolean) => {
  const toValue = on ? 1 : 0;
  return slowly ? runTo(each, ignite, { toValue, easing: ease }) : jumpTo(each, toValue);
};

function light(
  { lit, flash, raysLit, brightRays, discFlash }: Levels,
  state: ChargeState,
  slowly: boolean,
) {
  return Animated.parallel([
    ...lit.map((each, index) => turn(each, index < state.lit, slowly)),
    turn(raysLit, state.full, slowly),
    ...[...flash, brightRays, discFlash].map((each) => jumpTo(each, 0)),
  ]);
}

/** Everything flashes; under the flash the gauge is emptied, and it goes out from below. */
function cascade(levels: Levels) {
  const { lit, raysLit, brightRays, discFlash } = levels;
  const up = { delay: 0, dur: flash.inMs };
  const out = (each: Animated.Value, index: number) =>
    runTo(
      each,
      { delay: flash.holdMs + index * flash.stepMs, dur: flash.outMs },
      { toValue: 0, easing: ease },
    );
  return Animated.sequence([
    Animated.parallel([...levels.flash, discFlash, brightRays].map((each) => runTo(each, up))),
    Animated.parallel([
      ...[...lit, raysLit].map((each) => jumpTo(each, 0)),
      ...levels.flash.map(out),
      ...[discFlash, brightRays].map((each) => out(each, levels.flash.length)),
    ]),
  ]);
}

function fadeAllOut({ lit, flash: flashes, ...single }: Levels) {
  const step = { delay: flash.holdMs, dur: reveal.reduceMotionFadeMs };
  const all = [...lit, ...flashes, ...Object.values(single)];
  return Animated.parallel(all.map((each) => runTo(each, step, { toValue: 0, easing: ease })));
}
