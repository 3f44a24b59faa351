import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';
import { duration } from '@/tokens/layout';
import { fadeTo, play } from './motion';

type Props = { delay?: number; ms?: number; style?: StyleProp<ViewStyle>; children?: ReactNode };

/** Fades its children in when mounted. */
export function FadeIn({ delay = 0, ms = duration.base, style, children }: Props) {
  const opacity = useRef(new Animated.Value(0)).current;
  useEffect(() => play(fadeTo(opacity, 1, { delay, dur: ms })), [opacity, delay, ms]);
  return <Animated.View style={[style, { opacity }]}>{children}</Animated.View>;
}
