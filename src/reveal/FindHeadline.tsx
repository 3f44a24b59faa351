import { useContext, useEffect, useMemo, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { ScrolledContext, useTellingScroll } from '@/foundation/ui/autoScrollContext';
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
};

const { inMs, rise } = reveal.headline;
const { top, headlineGap } = eventScreen;
/** The free space above the text. Two lines in a slot for one extend beyond it. */
function roomAbove(textPx: number, slotPx: number): number {
  const beyond = (textPx - slotPx) / 2;
  // The font size is smaller than the line height.
  return beyond > 0 ? Math.max(0, top - beyond) : top + lineHeight.display - fontSize.display;
}

export function FindHeadline({ text, state, lines = 1 }: Props) {
  const height = lines * lineHeight.display;
  const [textPx, setTextPx] = useState<number>(lineHeight.display);
  const roomPx = roomAbove(textPx, height);
  const telling = useTellingScroll();
  useEffect(() => {
    // Keeps a small gap between the headline and the content below it.
    const endPx = top + height + headlineGap - space.xs;
    telling?.readHead({ roomPx, endPx }, reveal.readMs);
  }, [telling, height, roomPx]);
  return (
    <Entrance {...{ state, inMs, rise }} style={[styles.slot, { height }]}>
      <Animated.View
        style={{ opacity: useLeavingWhole(roomPx) }}
        onLayout={({ nativeEvent }) => setTextPx(nativeEvent.layout.height)}
      >
        <Heading
          style={styles.text}
          maxFontScale={eventScreen.headlineMaxFontScale}
          // At the minimum size, two lines fit into the space around the headline.
          fit={{ minScale: fit.minScale.chip, lines, height, maxLines: 2 }}
        >
          {text}
        </Heading>
      </Animated.View>
    </Entrance>
  );
}

/** Fades the headline out before the edge of a surrounding scroll view would clip it. */
function useLeavingWhole(roomPx: number) {
  const scrolled = useContext(ScrolledContext);
  return useMemo(() => {
    // Scroll positions are rounded to whole pixels, so allow one more.
    const cutPx = roomPx + stroke.hair;
    return scrolled?.interpolate({
      inputRange: [cutPx, cutPx + stroke.strong],
      outputRange: [1, 0],
      extrapolate: 'clamp',
    });
  }, [scrolled, roomPx]);
}

const styles = StyleSheet.create({
  slot: { justifyContent: 'center' },
  text: { ...type.display, color: colors.text, textAlign: 'center' },
});
