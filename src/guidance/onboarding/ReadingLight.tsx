import { memo, useEffect, useRef } from 'react';
import { Animated, StyleSheet } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { useSvgId } from '@/cards/poster/useSvgId';
import { cycle } from '@/foundation/ui/motion';
import { stroke } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

const passMs = 2200;
const trailShare = 0.4;
const brightest = 0.28;

type Props = { width: number; height: number };

/** The scanner's light goes down through the ground, again and again while it is being read. */
export const ReadingLight = memo(function ReadingLight({ width, height }: Props) {
  const id = useSvgId();
  const way = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const passes = cycle(way, passMs);
    passes.start();
    return () => passes.stop();
  }, [way]);

  const trail = trailShare * height;
  const translateY = way.interpolate({ inputRange: [0, 1], outputRange: [-trail, height] });
  return (
    <Animated.View style={[styles.light, { transform: [{ translateY }] }]}>
      <Svg width={width} height={trail}>
        <Defs>
          <LinearGradient id={id} x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0" stopColor={colors.action} stopOpacity={0} />
            <Stop offset="1" stopColor={colors.action} stopOpacity={brightest} />
          </LinearGradient>
        </Defs>
        <Rect width={width} height={trail} fill={`url(#${id})`} />
        <Rect y={trail - stroke.strong} width={width} height={stroke.strong} fill={colors.action} />
      </Svg>
    </Animated.View>
  );
});

const styles = StyleSheet.create({ light: { position: 'absolute', top: 0, left: 0 } });
