import { memo, useEffect, useRef } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { fadeTo } from '@/foundation/ui/motion';
import { duration } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

type Props = { filled: boolean; ink: string; style: StyleProp<ViewStyle> };

export const HudSeg = memo(function HudSeg({ filled, ink, style }: Props) {
  const fill = useRef(new Animated.Value(filled ? 1 : 0)).current;
  const wasFilled = useRef(filled);
  useEffect(() => {
    if (filled === wasFilled.current) return;
    wasFilled.current = filled;
    fadeTo(fill, filled ? 1 : 0, duration.base).start();
  }, [filled, fill]);
  return (
    <View style={[styles.track, style]}>
      <Animated.View style={[styles.fill, { backgroundColor: ink, opacity: fill }]} />
    </View>
  );
});

const styles = StyleSheet.create({
  track: { backgroundColor: colors.xpTrack, overflow: 'hidden' },
  fill: { flex: 1 },
});
