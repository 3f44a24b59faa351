import type { Animated } from 'react-native';

type AnimatedNumber = Animated.Value | Animated.AnimatedInterpolation<number>;

/** The entrance of a new grade, as animated values. */
export type BadgeReveal = {
  /** Opacity of the body and of the tag. */
  field: AnimatedNumber;
  fieldScale: AnimatedNumber;
  /** Opacity of the glyph and of the sparkle. */
  glyph: AnimatedNumber;
  /** Only for a badge of several grades. */
  step?: {
    tagScale: AnimatedNumber;
    /** 1 to 0: the bars of the grade before. */
    fade: AnimatedNumber;
    /** 0 to 1, and a little beyond: the bars of the new grade. */
    enter: Animated.Value;
    enterScaleY: AnimatedNumber;
    /** 0 to 1: the passage to the look of the top grade. */
    cross: AnimatedNumber;
  };
};
