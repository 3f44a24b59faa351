import { Animated, StyleSheet } from 'react-native';
import { Heading } from '@/foundation/ui/Heading';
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
    <Animated.View style={[styles.slot, entrance]}>
      <Heading
        style={styles.text}
        maxFontScale={findScreen.headlineMaxFontScale}
        fit={{ minScale: fit.minScale.chip }}
      >
        {text}
      </Heading>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  slot: { height: lineHeight.display },
  text: { ...type.display, color: colors.text, textAlign: 'center' },
});
