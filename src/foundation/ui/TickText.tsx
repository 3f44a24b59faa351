import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { reveal } from '@/tokens/reveal';
import { CrossFade } from './CrossFade';
import { FitText } from './FitText';
import { Text } from './Text';

type Props = {
  value: string | number;
  style: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** Keeps the text on one line. It shrinks to fit, down to this fraction. */
  fitMinScale?: number;
  maxFontSizeMultiplier?: number;
  numberOfLines?: number;
  /** Shows new values without an animation, and ends a running one. */
  still?: boolean;
};

const { shift, ms } = reveal.counterTick;

/** A counter: a new value slides in from below while the old one slides out. */
export function TickText({
  value,
  style,
  containerStyle,
  fitMinScale,
  maxFontSizeMultiplier,
  numberOfLines,
  still = false,
}: Props) {
  const isStill = useReduceMotion() || still;
  return (
    <CrossFade
      // Remounting it ends a running animation.
      key={String(isStill)}
      content={value}
      fades={() => !isStill}
      ms={ms}
      rise={shift}
      style={containerStyle}
    >
      {(shown) =>
        fitMinScale === undefined ? (
          <Text style={style} maxFontScale={maxFontSizeMultiplier} numberOfLines={numberOfLines}>
            {shown}
          </Text>
        ) : (
          <FitText style={style} maxFontScale={maxFontSizeMultiplier} minScale={fitMinScale}>
            {String(shown)}
          </FitText>
        )
      }
    </CrossFade>
  );
}
