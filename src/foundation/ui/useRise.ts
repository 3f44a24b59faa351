import { useEffect, useEffectEvent } from 'react';
import type { Animated } from 'react-native';
import { duration } from '@/tokens/layout';
import { play } from './motion';

/**
 * Animates once what has risen since the player last saw it. If the player leaves before the
 * animation starts, it plays the next time.
 */
export function useRise<Rise>(
  /** Null if nothing has risen. */
  rise: Rise | null,
  /** Notes that the player has seen the current state. Null while it is not in view. */
  remember: (() => void) | null,
  animate: (rise: Rise) => Animated.CompositeAnimation,
): void {
  const begin = useEffectEvent(animate);
  useEffect(() => {
    if (!remember) return;
    if (rise === null) {
      remember();
      return;
    }
    let stop: (() => void) | null = null;
    const timer = setTimeout(() => {
      stop = play(begin(rise), remember);
    }, duration.base);
    return () => {
      clearTimeout(timer);
      if (!stop) return;
      stop();
      remember();
    };
  }, [rise, remember]);
}
