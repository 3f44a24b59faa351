import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { duration } from '@/tokens/layout';
import { fadeTo } from './motion';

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
    const fade = fadeTo(opacity, current === null ? 0 : 1, ms);
    fade.start(({ finished }) => {
      if (finished && current === null) setShown(null);
    });
    return () => fade.stop();
  }, [current, opacity, ms]);

  return { shown, opacity };
}
