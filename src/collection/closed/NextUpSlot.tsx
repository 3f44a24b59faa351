import { Animated, StyleSheet, View } from 'react-native';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import type { RevealState } from '@/reveal/revealState';
import { useEntrance } from '@/reveal/useEntrance';
import { colors, lineHeight, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { findScreen } from '@/tokens/screens';
import { AlbumSegStrip } from '../SegStrip';
import type { NextUpLine } from './albumClosedNext';

type Props = { line: NextUpLine | null; width: number; state: RevealState };

export const nextUpHeight = (fontScale: number): number =>
  lineHeight.tag * fontScale + findScreen.row.lineGap + findScreen.albumSeg.height;

/** Where the collection goes on, and how far the player is with it. Its place is kept. */
export function NextUpSlot({ line, width, state }: Props) {
  const height = nextUpHeight(useFontScale());
  return (
    <View style={[styles.slot, { width, height }]}>{line && <Line {...line} state={state} />}</View>
  );
}

function Line({ lead, count, tail, strip, state }: NextUpLine & { state: RevealState }) {
  const entrance = useEntrance(state, reveal.summaryRows);
  const label = `${lead}${count ?? ''}${tail ? ` · ${tail}` : ''}`;
  return (
    <Animated.View accessible aria-label={label} style={entrance}>
      <View style={styles.lead}>
        <Text style={[styles.text, styles.name]} numberOfLines={1}>
          {lead}
        </Text>
        {count !== null && (
          <Text style={[styles.text, styles.count]} numberOfLines={1}>
            {count}
          </Text>
        )}
      </View>
      {tail !== null && (
        <Text style={styles.tail} numberOfLines={1} maxFontScale={1}>
          {tail}
        </Text>
      )}
      {strip && (
        <View style={styles.strip}>
          <AlbumSegStrip {...strip} />
        </View>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  slot: { alignSelf: 'center', marginTop: findScreen.quietGap },
  lead: { flexDirection: 'row' },
  text: { ...type.tag, color: colors.text, fontVariant: ['tabular-nums'] },
  name: { flexShrink: 1 },
  count: { flexShrink: 0 },
  tail: { ...type.tag, color: colors.textMuted },
  strip: { height: findScreen.albumSeg.height, marginTop: findScreen.row.lineGap },
});
