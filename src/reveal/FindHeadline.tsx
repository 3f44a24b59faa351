import { Animated, StyleSheet } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { fit } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { findScreen } from '@/tokens/screens';
import type { RevealState } from './revealState';
import { useEntrance } from './useEntrance';

type Props = { text: string; state: RevealState };

/** The one line at the top of a find screen. */
export function FindHeadline({ text, state }: Props) {
  const entrance = useEntrance(state, reveal.headline);
  return (
    <Animated.View accessible role="heading" aria-label={text} style={[styles.slot, entrance]}>
      <FitText
        style={styles.text}
        minScale={fit.minScale.text}
        maxFontScale={findScreen.headlineMaxFontScale}
      >
        {text}
      </FitText>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  slot: { height: lineHeight.display },
  text: { ...type.display, color: colors.text, textAlign: 'center' },
});
