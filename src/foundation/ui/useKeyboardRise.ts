import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { keyboard } from '@/platform/keyboard/keyboard';
import { duration } from '@/tokens/layout';
import { animateTo, play } from './motion';

/**
 * Keeps the bottom of a modal above the on-screen keyboard. `covered` is the height that the
 * keyboard covers beyond `bottomInset`; `rise` animates the move to the new position.
 */
export function useKeyboardRise(active: boolean, windowHeight: number, bottomInset: number) {
  const [top, setTop] = useState<number | null>(null);
  useEffect(() => (active ? keyboard.subscribe(setTop) : undefined), [active]);
  const covers = top !== null && windowHeight > 0;
  const covered = covers ? Math.max(0, windowHeight - top - bottomInset) : 0;

  const [rise] = useState(() => new Animated.Value(0));
  const last = useRef(covered);
  useLayoutEffect(() => {
    const way = covered - last.current;
    last.current = covered;
    if (way === 0) return;
    rise.setValue(way);
    return play(animateTo(rise, { delay: 0, dur: duration.base }, { toValue: 0 }));
  }, [covered, rise]);
  return { covered, rise };
}
