import { useContext, useEffect, useMemo } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { ScrolledContext, useAutoScroll } from '@/foundation/ui/autoScrollContext';
import { ScreenTitle } from '@/foundation/ui/FocusScope';
import { Heading } from '@/foundation/ui/Heading';
import { eventScreen, fit, space, stroke } from '@/tokens/layout';
import { colors, fontSize, lineHeight, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { Entrance } from './Entrance';
import type { RevealState } from './revealState';

type Props = {
  text: string;
  state: RevealState;
  /** More than one for a headline that contains a name. */
  lines?: number;
  /** A text follows directly below, so the headline has no space to move away from the edge. */
  hasCaption?: boolean;
};

const { inMs, rise } = reveal.headline;
const { top, headlineGap } = eventScreen;
/** The free space above the text. The font size is smaller than the line height. */
const roomPx = top + lineHeight.display - fontSize.display;
/** Scroll positions are rounded to whole pixels, so allow one more. */
const cutPx = roomPx + stroke.hair;

export function FindHeadline({ text, state, lines = 1, hasCaption = false }: Props) {
  const height = lines * lineHeight.display;
  const autoScroll = useAutoScroll();
  useEffect(() => {
    // Keeps a small gap between the headline and the content below it.
    const endPx = top + height + headlineGap - space.xs;
    autoScroll?.readHead({ roomPx, endPx }, reveal.readMs);
  }, [autoScroll, height]);
  return (
    <Entrance {...{ state, inMs, rise }} style={[styles.slot, { height }]}>
      <Animated.View style={useLeavingWhole(!hasCaption)}>
        <ScreenTitle>
          <Heading
            style={styles.text}
            maxFontScale={eventScreen.headlineMaxFontScale}
            // At the minimum size, two lines fit into the space around the headline.
            fit={{ minScale: fit.minScale.chip, lines, height, maxLines: 2 }}
          >
            {text}
          </Heading>
        </ScreenTitle>
      </Animated.View>
    </Entrance>
  );
}

/**
 * Moves the headline away from the upper edge of a surrounding scroll view, since one that wraps to
 * two lines has almost no free space above. Fades it out before the edge would clip it.
 */
function useLeavingWhole(moves: boolean) {
  const scrolled = useContext(ScrolledContext);
  return useMemo(() => {
    const from = (inputRange: number[], outputRange: number[]) =>
      scrolled?.interpolate({ inputRange, outputRange, extrapolate: 'clamp' });
    const translateY = from([0, roomPx], [0, top]);
    return {
      opacity: from([cutPx, cutPx + stroke.strong], [1, 0]),
      ...(moves && translateY && { transform: [{ translateY }] }),
    };
  }, [scrolled, moves]);
}

const styles = StyleSheet.create({
  slot: { justifyContent: 'center' },
  text: { ...type.display, color: colors.text, textAlign: 'center' },
});
