import { StyleSheet, View } from 'react-native';
import { Text } from '@/foundation/ui/Text';
import { Entrance } from '@/reveal/Entrance';
import type { RevealState } from '@/reveal/revealState';
import { eventScreen } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';

const { inMs, rise } = reveal.summaryRows;

type Props = { lines: string[]; height: number; state: RevealState; enterAtMs?: number };

/** Secondary text below a box or its contents. */
export function BoxLines({ lines, height, state, enterAtMs = 0 }: Props) {
  return (
    <View style={[styles.slot, { height }]}>
      {lines.length > 0 && (
        <Entrance
          passing
          {...{ state, inMs, rise }}
          delayMs={enterAtMs}
          // Starts after the creature's reveal.
          seenAtMs={enterAtMs + reveal.readMs}
        >
          {lines.map((line) => (
            <Text key={line} style={styles.line} numberOfLines={lines.length > 1 ? 1 : 2}>
              {line}
            </Text>
          ))}
        </Entrance>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  slot: { marginTop: eventScreen.quietGap },
  line: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
});
