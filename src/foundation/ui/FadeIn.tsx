import { useEffect, useRef } from 'react';
import { Animated, type ViewProps } from 'react-native';
import { duration } from '@/tokens/layout';
import { fadeTo, play } from './motion';

type Props = Pick<ViewProps, 'style' | 'onLayout' | 'children'> & { delay?: number; ms?: number };

/** Fades its children in when mounted. */
export function FadeIn({ delay = 0, ms = duration.base, style, ...props }: Props) {
  const opacity = useRef(new Animated.Value(0)).current;
  useEffect(() => play(fadeTo(opacity, 1, { delay, dur: ms })), [opacity, delay, ms]);
  return <Animated.View {...props} style={[style, { opacity }]} />;
}
