import type { ComponentProps, ReactNode } from 'react';
import { Animated } from 'react-native';

type Props = Omit<ComponentProps<typeof Animated.View>, 'children'> & {
  moves: boolean;
  children: ReactNode;
};

/** A layer that a reveal moves. At rest what is in it stands on the poster itself: a list has many posters. */
export const PosterLayer = ({ moves, ...props }: Props) =>
  moves ? <Animated.View {...props} /> : props.children;
