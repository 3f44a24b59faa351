import { useEffect, useImperativeHandle, useReducer, useRef, useState } from 'react';
import { Animated } from 'react-native';
import type { MovedViewProps } from './mapTypes';

const restingMs = 100;

/** A view that can move in every frame, and fade, without a re-render. */
export function MovedView({ ref, from, visible, fadeMs, style, children }: MovedViewProps) {
  const [place] = useState(() => new Animated.ValueXY(from));
  const [opacity] = useState(() => new Animated.Value(0));
  const [, render] = useReducer((count: number) => count + 1, 0);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(rest.current), []);
  const moveTo = (to: typeof from) => {
    place.setValue(to);
    // The native driver moves only the native view. Without a render at its new place, buttons in
    // it ignore a press as soon as the finger moves a little.
    clearTimeout(rest.current);
    rest.current = setTimeout(render, restingMs);
  };
  useImperativeHandle(ref, () => ({ moveTo }));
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
