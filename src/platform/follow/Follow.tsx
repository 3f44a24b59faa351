import { memo, useMemo } from 'react';
import { Animated } from 'react-native';
import type { FollowProps } from './followTypes';

/** A box that follows a value, such as the place of the finger, in the frame after the touch. */
export const Follow = memo(function Follow(props: FollowProps) {
  const { value, shift, opacity, flips = false, style, children } = props;
  const moved = useMemo(() => {
    const transform = [
      ...(shift === undefined
        ? []
        : [{ translateX: value.interpolate({ inputRange: [0, 1], outputRange: [0, shift] }) }]),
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
  }, [value, shift, opacity, flips]);
  return <Animated.View style={[style, moved]}>{children}</Animated.View>;
});
