import { memo } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useFadeOn } from '@/foundation/ui/useFadeOn';
import { colors } from '@/tokens/palette';

type Props = { filled: boolean; ink: string; style: StyleProp<ViewStyle> };

export const HudSeg = memo(function HudSeg({ filled, ink, style }: Props) {
  return (
    <View style={[styles.track, style]}>
      <Animated.View style={[styles.fill, { backgroundColor: ink, opacity: useFadeOn(filled) }]} />
    </View>
  );
});

const styles = StyleSheet.create({
  track: { backgroundColor: colors.xpTrack, overflow: 'hidden' },
  fill: { flex: 1 },
});
