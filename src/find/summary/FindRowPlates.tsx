import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useScreenReader } from '@/foundation/screenReader';
import { fadeTo, jumpTo, play } from '@/foundation/ui/motion';
import { monotonicNow } from '@/platform/clock/clock';
import type { RevealState } from '@/reveal/revealState';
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
  const [origin] = useState(monotonicNow);
  const [shown, setShown] = useState<readonly string[]>([]);

  useEffect(() => {
    const pending = plates.filter(({ key }) => !shown.includes(key));
    if (state === 'still' || pending.length === 0) return;
    if (state === 'finished') {
      // Only the last plate is visible after a skip, so only its effect plays.
      pending.at(-1)?.onShow?.();
      setShown(plates.map(({ key }) => key));
      return;
    }
    const elapsed = monotonicNow() - origin;
    const timers = pending.map(({ key, atMs, onShow }) =>
      setTimeout(
        () => {
          setShown((keys) => [...keys, key]);
          onShow?.();
        },
        Math.max(0, atMs - elapsed),
      ),
    );
    return () => {
      for (const timer of timers) clearTimeout(timer);
    };
  }, [plates, state, shown, origin]);

  const visible = state === 'still' ? plates : plates.filter(({ key }) => shown.includes(key));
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
