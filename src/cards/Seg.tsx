import { memo } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { segStrip } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import type { Progress } from './poster/posterTracks';

type Props = {
  /** Null renders an empty tick. */
  ink: string | null;
  /** Animates the fill. Without it the tick is filled. */
  fill?: Progress | null;
  style?: StyleProp<ViewStyle>;
};

/** One tick of a row that shows a count. */
export const Seg = memo(function Seg({ ink, fill, style }: Props) {
  return (
    <View style={[styles.track, style]}>
      {ink && <Animated.View style={[styles.ink, { backgroundColor: ink, opacity: fill ?? 1 }]} />}
    </View>
  );
});

const { height, radius } = segStrip;

const styles = StyleSheet.create({
  track: {
    flex: 1,
    height,
    borderRadius: radius,
    backgroundColor: colors.xpTrack,
    overflow: 'hidden',
  },
  ink: { flex: 1 },
});
