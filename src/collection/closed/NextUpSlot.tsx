import { StyleSheet, View } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { Entrance } from '@/reveal/Entrance';
import type { RevealState } from '@/reveal/revealState';
import { eventScreen, fit, plateRow, segStrip } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { AlbumSegStrip } from '../SegStrip';
import type { NextUpLine } from './albumClosedNext';

const { inMs, rise } = reveal.summaryRows;

type Props = { line: NextUpLine | null; width: number; state: RevealState };

export const nextUpHeight = (fontScale: number): number =>
  lineHeight.tag * fontScale + plateRow.lineGap + segStrip.height;

/** The next album or volume, with the player's progress. Has a fixed height. */
export function NextUpSlot({ line, width, state }: Props) {
  const height = nextUpHeight(useFontScale());
  return (
    <View style={[styles.slot, { width, height }]}>{line && <Line {...line} state={state} />}</View>
  );
}

function Line({ lead, count, tail, strip, state }: NextUpLine & { state: RevealState }) {
  const scale = useFontScale();
  const label = `${lead}${count ?? ''}${tail ? ` · ${tail}` : ''}`;
  return (
    <Entrance accessible aria-label={label} state={state} inMs={inMs} rise={rise}>
      <View style={styles.lead}>
        <FitText style={styles.text} slotStyle={styles.name} minScale={fit.minScale.chip / scale}>
          {lead}
        </FitText>
        {count !== null && (
          <Text style={[styles.text, styles.count]} numberOfLines={1}>
            {count}
          </Text>
        )}
      </View>
      {tail !== null && (
        <FitText style={styles.tail} minScale={fit.minScale.chip} maxFontScale={1}>
          {tail}
        </FitText>
      )}
      {strip && (
        <View style={styles.strip}>
          <AlbumSegStrip {...strip} />
        </View>
      )}
    </Entrance>
  );
}

const styles = StyleSheet.create({
  slot: { alignSelf: 'center', marginTop: eventScreen.quietGap },
  lead: { flexDirection: 'row' },
  text: { ...type.tag, color: colors.text, fontVariant: ['tabular-nums'] },
  name: { flexShrink: 1 },
  count: { flexShrink: 0 },
  tail: { ...type.tag, color: colors.textMuted },
  strip: { height: segStrip.height, marginTop: plateRow.lineGap },
});
