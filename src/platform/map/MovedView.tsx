import { useEffect, useImperativeHandle, useState } from 'react';
import { Animated } from 'react-native';
import type { MovedViewProps } from './mapTypes';

/** A view that can move in every frame, and fade, without a re-render. */
export function MovedView({ ref, from, visible, fadeMs, style, children }: MovedViewProps) {
  const [place] = useState(() => new Animated.ValueXY(from));
  const [opacity] = useState(() => new Animated.Value(0));
  useImperativeHandle(ref, () => ({ moveTo: (to) => place.setValue(to) }), [place]);
  useEffect(() => {
    const toValue = visible ? 1 : 0;
    const fade = Animated.timing(opacity, { toValue, duration: fadeMs, useNativeDriver: true });
    fade.start();
    return () => fade.stop();
  }, [visible, fadeMs, opacity]);
  const look = {
    opacity,
    transform: place.getTranslateTransform(),
    pointerEvents: visible ? 'auto' : 'none',
  } as const;
  return (
    <Animated.View style={[style, look]} aria-hidden={!visible}>
      {children}
    </Animated.View>
  );
}
