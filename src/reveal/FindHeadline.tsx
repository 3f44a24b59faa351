import { useContext, useEffect, useMemo } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { Heading } from '@/foundation/ui/Heading';
import { ScrolledContext, useTellingScroll } from '@/foundation/ui/tellingContext';
import { fit, momentScreen, space, stroke } from '@/tokens/layout';
import { colors, fontSize, lineHeight, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { Entrance } from './Entrance';
import type { RevealState } from './revealState';

type Props = {
  text: string;
  state: RevealState;
  /** For one with a name in it, which may be long. */
  lines?: number;
};

const { inMs, rise } = reveal.headline;
const { top, headlineGap } = momentScreen;
/** The letters are lower than their line. */
const roomPx = top + lineHeight.display - fontSize.display;
/** A scroll comes to rest on a whole pixel, which may be the next one. */
const cutPx = roomPx + stroke.hair;

/** The words at the top of a find screen. */
export function FindHeadline({ text, state, lines = 1 }: Props) {
  const height = lines * lineHeight.display;
  const telling = useTellingScroll();
  useEffect(() => {
    // What follows keeps a little of the space between them.
    const endPx = top + height + headlineGap - space.xs;
    telling?.readHead({ roomPx, endPx }, reveal.readMs);
  }, [telling, height]);
  return (
    <Entrance {...{ state, inMs, rise }} style={[styles.slot, { height }]}>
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

/** A scroll around it may come to rest anywhere: the words are whole, or gone before its edge would cut them. */
function useLeavingWhole() {
  const scrolled = useContext(ScrolledContext);
  return useMemo(
    () =>
      scrolled?.interpolate({
        inputRange: [cutPx, cutPx + stroke.strong],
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
