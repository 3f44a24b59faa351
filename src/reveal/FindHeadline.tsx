import { useContext, useMemo } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { Heading } from '@/foundation/ui/Heading';
import { ScrolledContext } from '@/foundation/ui/showInScroll';
import { fit, momentScreen } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { Entrance } from './Entrance';
import type { RevealState } from './revealState';

type Props = {
  text: string;
  state: RevealState;
  /** For one with a name in it, which may be long. */
  lines?: number;
};

/** The words at the top of a find screen. */
export function FindHeadline({ text, state, lines = 1 }: Props) {
  const height = lines * lineHeight.display;
  return (
    <Entrance state={state} {...reveal.headline} style={[styles.slot, { height }]}>
      <Animated.View style={{ opacity: useLeavingWhole() }}>
        <Heading
          style={styles.text}
          maxFontScale={momentScreen.headlineMaxFontScale}
          // Two lines at the least size reach no further than the room around the headline.
          fit={{ minScale: fit.minScale.chip, lines, height, maxLines: 2 }}
        >
          {text}
        </Heading>
      </Animated.View>
    </Entrance>
  );
}

/** A scroll around it may come to rest anywhere: the words are gone before its edge would cut them. */
function useLeavingWhole() {
  const scrolled = useContext(ScrolledContext);
  return useMemo(
    () =>
      scrolled?.interpolate({
        inputRange: [momentScreen.top, 2 * momentScreen.top],
        outputRange: [1, 0],
        extrapolate: 'clamp',
      }),
    [scrolled],
  );
}

const styles = StyleSheet.create({
  slot: { justifyContent: 'center' },
  text: { ...type.display, color: colors.text, textAlign: 'center' },
});
