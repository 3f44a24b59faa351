import type { ComponentProps } from 'react';
import { Animated, View, type ViewProps } from 'react-native';

type Props = ComponentProps<typeof Animated.View> & { moves: boolean };

/** A layer that a reveal moves. A list has many posters, and at rest a plain view costs far less. */
export const PosterLayer = ({ moves, ...props }: Props) =>
  moves ? <Animated.View {...props} /> : <View {...(props as ViewProps)} />;
