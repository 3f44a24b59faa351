import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { FirstFinder, PointTraces } from '@/contract/mapPoints';
import { FitText } from '@/foundation/ui/FitText';
import { MaterialIcon } from '@/foundation/ui/MaterialIcon';
import { Text } from '@/foundation/ui/Text';
import { firstFinderSheetLine, sheetTailPieces } from '@/points/firstFinderLine';
import { space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { firstFinder as tokens } from '@/tokens/screens';

type Props = {
  traces: PointTraces | null | undefined;
  firstFinder: FirstFinder | null | undefined;
  fontScale: number;
};

/** How often the point was scanned, and who scanned it first. */
export function PointTracesRow({ traces, firstFinder, fontScale }: Props) {
  const { t } = useTranslation();
  const [width, setWidth] = useState(0);
  const [wrapped, setWrapped] = useState<string | null>(null);
  const line = firstFinderSheetLine(t, firstFinder, traces);
  if (!line) return null;

  const textLine = lineHeight.readoutSm * fontScale;
  const height = 2 * space.sm + tokens.sheetLine.lines * textLine;
  // Everything that affects the line break. When it changes, try again to fit the tail beside the
  // count.
  const layout = [line.label, fontScale, width].join('|');
  const onOwnLine = line.count === null || wrapped === layout;
  const tail = sheetTailPieces(line, onOwnLine);

  return (
    <View accessible aria-label={line.label} style={[styles.slot, { height }]}>
      <View style={styles.row} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
        {line.count !== null && (
          <Text numberOfLines={1} style={[styles.text, styles.count]}>
            {line.count}
          </Text>
        )}
        {tail && width > 0 && (
          <View
            key={layout + onOwnLine}
            style={[styles.tail, onOwnLine && styles.ownLine]}
            onLayout={({ nativeEvent }) => {
              if (!onOwnLine && nativeEvent.layout.y > textLine / 2) setWrapped(layout);
            }}
          >
            {tail.sep !== '' && <Text style={styles.text}>{tail.sep}</Text>}
            {line.flag && (
              <MaterialIcon
                name="flag-variant"
                size={tokens.inline.flag}
                color={colors.textMuted}
              />
            )}
            {onOwnLine ? (
              <FitText style={styles.text} slotStyle={styles.fitted}>
                {tail.text}
              </FitText>
            ) : (
              <Text numberOfLines={1} style={[styles.text, styles.tailText]}>
                {tail.text}
              </Text>
            )}
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  slot: { justifyContent: 'center', marginTop: space.md },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.sm },
  text: { ...type.readoutSm, color: colors.textMuted },
  count: { maxWidth: '100%' },
  tail: { flexDirection: 'row', alignItems: 'center', gap: tokens.inline.gap, maxWidth: '100%' },
  ownLine: { width: '100%' },
  tailText: { flexShrink: 1 },
  fitted: { flex: 1 },
});
