import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { space, stroke } from '@/foundation/tokens/layout';

const maxDashes = 400;
const dash = space.xs;

/** Marks everything that is inferred. Fills its parent's width. */
export const DashedLine = memo(function DashedLine({ color }: { color: string }) {
  const [length, setLength] = useState(0);
  const count = Math.min(maxDashes, Math.ceil(length / (2 * dash)));
  return (
    <View
      style={styles.track}
      onLayout={({ nativeEvent }) => setLength(Math.round(nativeEvent.layout.width))}
    >
      {Array.from({ length: count }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a dash is its place in the line
        <View key={index} style={[styles.dash, { backgroundColor: color }]} />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  track: {
    flexDirection: 'row',
    width: '100%',
    gap: dash,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  dash: { width: dash, height: stroke.base, flexShrink: 0 },
});
