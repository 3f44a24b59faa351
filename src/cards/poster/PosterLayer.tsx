import type { ComponentProps, ReactNode } from 'react';
import { Animated } from 'react-native';

type Props = Omit<ComponentProps<typeof Animated.View>, 'children'> & {
  moves: boolean;
  children: ReactNode;
};

/**
 * A layer that a reveal animates. At rest it adds no view of its own, because lists show many
 * posters.
 */
export const PosterLayer = ({ moves, ...props }: Props) =>
  moves ? <Animated.View {...props} /> : props.children;
