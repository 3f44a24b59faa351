import { memo } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { segStrip } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import type { Progress } from './poster/posterTracks';

type Props = {
  /** Without an ink the tick is bare. */
  ink: string | null;
  /** Brings the ink in; without it the tick is filled. */
  fill?: Progress | null;
  style?: StyleProp<ViewStyle>;
};

/** One tick of a row that counts something. */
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
