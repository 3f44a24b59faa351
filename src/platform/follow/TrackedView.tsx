import { memo, useMemo } from 'react';
import { Animated } from 'react-native';
import type { FollowProps } from './createTrackedValue';

/**
 * A view whose position and opacity follow an animated value, such as the finger's position,
 * without a re-render.
 */
export const TrackedView = memo(function TrackedView(props: FollowProps) {
  const { value, shift, drop, opacity, flips = false, style, children } = props;
  const moved = useMemo(() => {
    const along = (end: number) => value.interpolate({ inputRange: [0, 1], outputRange: [0, end] });
    const transform = [
      ...(shift === undefined ? [] : [{ translateX: along(shift) }]),
      ...(drop === undefined ? [] : [{ translateY: along(drop) }]),
      ...(flips
        ? [
            {
              scaleX: value.interpolate({
                inputRange: [-0.001, 0],
                outputRange: [-1, 1],
                extrapolate: 'clamp' as const,
              }),
            },
          ]
        : []),
    ];
    return {
      ...(transform.length > 0 && { transform }),
      ...(opacity && {
        opacity: value.interpolate({
          inputRange: [...opacity.from],
          outputRange: [...opacity.to],
          extrapolate: 'clamp',
        }),
      }),
    };
  }, [value, shift, drop, opacity, flips]);
  return <Animated.View style={[style, moved]}>{children}</Animated.View>;
});
