import { type ComponentRef, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { View, type ViewStyle } from 'react-native';
import type { MovedViewProps } from './mapTypes';

export function MovedView({ ref, from, visible, fadeMs, style, children }: MovedViewProps) {
  const view = useRef<ComponentRef<typeof View>>(null);
  const moveTo = ({ x, y }: typeof from) => {
    const element = view.current as never as HTMLElement | null;
    if (element) element.style.transform = `translate(${x}px, ${y}px)`;
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: uses only the initial position
  useLayoutEffect(() => moveTo(from), []);
  useImperativeHandle(ref, () => ({ moveTo }));
  const fade = {
    opacity: visible ? 1 : 0,
    transitionProperty: 'opacity',
    transitionDuration: `${fadeMs}ms`,
    // Gives the view a compositor layer, so that the browser moves it without repainting.
    willChange: 'transform',
    pointerEvents: visible ? 'auto' : 'none',
  } as ViewStyle;
  return (
    <View ref={view} style={[style, fade]} aria-hidden={!visible}>
      {children}
    </View>
  );
}
