import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { keyboard } from '@/platform/keyboard/keyboard';
import { duration } from '@/tokens/layout';
import { runTo } from './motion';

/**
 * For a window whose lower end must stay above the on-screen keyboard: how much of it is covered, beyond what
 * it keeps free anyway, and how far it still has to rise to its new place.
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
    const run = runTo(rise, { delay: 0, dur: duration.base }, { toValue: 0 });
    run.start();
    return () => run.stop();
  }, [covered, rise]);
  return { covered, rise };
}
