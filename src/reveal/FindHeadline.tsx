import { Animated, StyleSheet } from 'react-native';
import { Heading } from '@/foundation/ui/Heading';
import { fit } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { findScreen } from '@/tokens/screens';
import type { RevealState } from './revealState';
import { useEntrance } from './useEntrance';

type Props = {
  text: string;
  state: RevealState;
  /** For one with a name in it, which may be long. */
  lines?: number;
};

/** The words at the top of a find screen. */
export function FindHeadline({ text, state, lines = 1 }: Props) {
  const height = lines * lineHeight.display;
  const entrance = useEntrance(state, reveal.headline);
  return (
    <Animated.View style={[styles.slot, { height }, entrance]}>
      <Heading
        style={styles.text}
        maxFontScale={findScreen.headlineMaxFontScale}
        fit={{ minScale: fit.minScale.chip, lines, height }}
      >
        {text}
      </Heading>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  slot: { justifyContent: 'center' },
  text: { ...type.display, color: colors.text, textAlign: 'center' },
});
