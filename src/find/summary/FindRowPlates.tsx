import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useScreenReader } from '@/foundation/screenReader';
import { fadeTo, jumpTo, play } from '@/foundation/ui/motion';
import type { RevealState } from '@/reveal/revealState';
import { useTimedCallbacks } from '@/reveal/useTimedCallbacks';
import { duration } from '@/tokens/layout';

export type FindRowPlate = {
  key: string;
  /** In milliseconds after the row was mounted. */
  atMs: number;
  node: ReactNode;
  onShow?: () => void;
};

type Props = { plates: readonly FindRowPlate[]; state: RevealState };

/**
 * Plates that cover the find row one after another, each fading in over the previous one. While a
 * screen reader is on, covered plates stay accessible, so that there is time to read them.
 */
export function FindRowPlates({ plates, state }: Props) {
  const [shown, setShown] = useState<readonly string[]>([]);
  useTimedCallbacks(
    plates.map(({ key, atMs, onShow }) => {
      const show = () => {
        setShown((keys) => [...keys, key]);
        onShow?.();
      };
      return [atMs, show];
    }),
    state === 'playing',
  );
  const isShown = ({ key }: FindRowPlate) => shown.includes(key);
  // Only the last plate is visible after a skip, so only its effect plays.
  const skip = useEffectEvent(() => plates.findLast((plate) => !isShown(plate))?.onShow?.());
  useEffect(() => {
    if (state === 'finished') skip();
  }, [state]);

  const visible = state === 'playing' ? plates.filter(isShown) : plates;
  return visible.map(({ key, node }, index) => (
    <PlateLayer key={key} active={index === visible.length - 1} state={state}>
      {node}
    </PlateLayer>
  ));
}

type LayerProps = { active: boolean; state: RevealState; children: ReactNode };

function PlateLayer({ active, state, children }: LayerProps) {
  const readable = useScreenReader() || active;
  const target = readable ? 1 : 0;
  const [opacity] = useState(() => new Animated.Value(state === 'playing' ? 0 : target));

  useEffect(() => {
    const fade = fadeTo(opacity, target, duration.base);
    return play(state === 'playing' ? fade : jumpTo(opacity, target));
  }, [state, opacity, target]);

  return (
    <Animated.View aria-hidden={!readable} style={[StyleSheet.absoluteFill, { opacity }]}>
      {children}
    </Animated.View>
  );
}
