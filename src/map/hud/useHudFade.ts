import { useEffect, useRef } from 'react';
import { Animated } from 'react-native';
import { fadeTo } from '@/foundation/ui/motion';
import { hudLevelHint } from '@/tokens/layout';

/** An opacity for what makes way while the head-up display explains something. */
export function useHudFade(visible: boolean): Animated.Value {
  const opacity = useRef(new Animated.Value(1)).current;
  useEffect(() => {
    const fade = fadeTo(opacity, visible ? 1 : 0, hudLevelHint.fadeMs);
    fade.start();
    return () => fade.stop();
  }, [visible, opacity]);
  return opacity;
}
