import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { duration } from '@/tokens/layout';
import { fadeTo } from './motion';

/** Fades content in and out. Removed content stays in `shown` until it has faded out. */
export function useFadingContent<Content>(current: Content | null, ms = duration.fast) {
  const [shown, setShown] = useState(current);
  const opacity = useRef(new Animated.Value(0)).current;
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
