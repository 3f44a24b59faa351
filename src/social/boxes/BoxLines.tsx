import { Animated, StyleSheet } from 'react-native';
import { Text } from '@/foundation/ui/Text';
import type { RevealState } from '@/reveal/revealState';
import { useEntrance } from '@/reveal/useEntrance';
import { colors, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { findScreen, gifts } from '@/tokens/screens';

type Props = { lines: string[]; height: number; state: RevealState; enterAtMs?: number };

/** The quiet words under a box, or under what was in it. */
export function BoxLines({ lines, height, state, enterAtMs = 0 }: Props) {
  const entrance = useEntrance(state, { ...reveal.summaryRows, delayMs: enterAtMs });
  return (
    <Animated.View style={[styles.slot, { height }, entrance]}>
      {lines.map((line) => (
        <Text
          key={line}
          style={styles.line}
          numberOfLines={lines.length > 1 ? 1 : 2}
          maxFontScale={gifts.maxFontScale}
        >
          {line}
        </Text>
      ))}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  slot: { marginTop: findScreen.quietGap },
  line: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
});
