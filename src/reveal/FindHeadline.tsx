import { StyleSheet } from 'react-native';
import { Heading } from '@/foundation/ui/Heading';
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
      <Heading
        style={styles.text}
        maxFontScale={momentScreen.headlineMaxFontScale}
        // Two lines at the least size reach no further than the room around the headline.
        fit={{ minScale: fit.minScale.chip, lines, height, maxLines: 2 }}
      >
        {text}
      </Heading>
    </Entrance>
  );
}

const styles = StyleSheet.create({
  slot: { justifyContent: 'center' },
  text: { ...type.display, color: colors.text, textAlign: 'center' },
});
