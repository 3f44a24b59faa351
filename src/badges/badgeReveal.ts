import type { Animated } from 'react-native';

type AnimatedNumber = Animated.Value | Animated.AnimatedInterpolation<number>;

/** Animated values for a new grade. */
export type BadgeReveal = {
  /** Opacity of lens and tag. */
  field: AnimatedNumber;
  fieldScale: AnimatedNumber;
  /** Opacity of icon and sparkle. */
  glyph: AnimatedNumber;
  /** Only for a badge with several grades. */
  step?: {
    tagScale: AnimatedNumber;
    /** From 1 to 0: the bars of the previous grade. */
    fade: AnimatedNumber;
    /** From 0 to slightly above 1: the bars of the new grade. */
    enter: Animated.Value;
    enterScaleY: AnimatedNumber;
    /** From 0 to 1: the change to the look of the top grade. */
    cross: AnimatedNumber;
  };
};
