import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { duration } from '@/tokens/layout';
import { fadeTo, play } from './motion';

/**
 * Fades content in and out. Removed content stays in `shown` until it has faded out. `before`: content
 * that another component has just shown in the same place.
 */
export function useFadingContent<Content>(
  current: Content | null,
  ms = duration.fast,
  before: Content | null = null,
) {
  const [shown, setShown] = useState(current ?? before);
  const opacity = useRef(new Animated.Value(before ? 1 : 0)).current;
  if (current !== null && current !== shown) setShown(current);

  useEffect(() => {
    return play(fadeTo(opacity, current === null ? 0 : 1, ms), () => {
      if (current === null) setShown(null);
    });
  }, [current, opacity, ms]);

  return { shown, opacity };
}
