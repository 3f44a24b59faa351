import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { type AgeSegment, ERA_ORDER, eras } from '@/cards/eras';
import { formatMa } from '@/cards/numberTexts';
import { Text } from '@/foundation/ui/Text';
import { eraStripHeight, radius, space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

type Props = {
  height: number;
  segments: readonly AgeSegment[];
  topMa: number;
  bottomMa: number;
  /** 0: the whole history of the Earth; 1: only the period of the layer. */
  narrow: number;
  language: string;
};

/**
 * The position of an age on the rail. The scale is logarithmic, so recent ages have the most space.
 */
const railShare = (ma: number): number =>
  Math.log(1 + Math.max(0, ma)) / Math.log(1 + eras.HADEAN.startMa);

/** The age of the layer on a scale that zooms in from the whole history of the Earth. */
export const ScanSweepRail = memo(function ScanSweepRail(props: Props) {
  const { height, segments, topMa, bottomMa, narrow, language } = props;
  if (!(height > 0)) return null;
  const top = railShare(topMa) * narrow * height;
  const end = (1 - (1 - railShare(bottomMa)) * narrow) * height;
  const total = segments.reduce((sum, { spanMa }) => sum + spanMa, 0) || 1;
  // A layer of unknown age has no limits to show.
  const bounds = bottomMa > 0 ? [topMa, bottomMa] : [];
  const number = (ma: number) => (narrow < 1 ? String(Math.round(ma)) : formatMa(ma, language));
  return (
    <View style={[styles.rail, { height }]} aria-hidden>
      <View style={styles.numbers}>
        {bounds.map((ma, index) => (
          <Text key={index === 0 ? 'top' : 'bottom'} fixed numberOfLines={1} style={styles.number}>
            {number(ma)}
          </Text>
        ))}
      </View>
      <View style={styles.strip}>
        {ERA_ORDER.map((key, index) => {
          const from = railShare(eras[key].endMa) * height;
          const tall = railShare(eras[key].startMa) * height - from - (index > 0 ? stroke.hair : 0);
          return <View key={key} style={[styles.era, { top: from, height: Math.max(1, tall) }]} />;
        })}
        <View style={[styles.band, { top, height: Math.max(stroke.strong, end - top) }]}>
          {[...segments].reverse().map(({ key, token, spanMa }, index) => (
            <View
              key={key}
              style={{
                flex: spanMa / total,
                marginTop: index > 0 ? stroke.hair : 0,
                backgroundColor: token.ink,
              }}
            />
          ))}
        </View>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  rail: { flexDirection: 'row', gap: space.xs, pointerEvents: 'none' },
  // Five digits are wider than the space beside the strip, so let them extend into the screen
  // margin.
  numbers: {
    flex: 1,
    marginLeft: -space.md,
    justifyContent: 'space-between',
    alignItems: 'flex-end',
  },
  number: { ...type.tick, color: colors.textMuted },
  strip: {
    width: eraStripHeight,
    borderRadius: radius.sm,
    overflow: 'hidden',
    backgroundColor: colors.border,
  },
  era: { position: 'absolute', left: 0, right: 0, backgroundColor: colors.borderStrong },
  band: { position: 'absolute', left: 0, right: 0 },
});
