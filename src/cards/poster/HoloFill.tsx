import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { posterHolo } from '@/tokens/posterTokens';
import { cssGradientLine } from '../posterPaths';
import { useSvgId } from './useSvgId';

/** Fills its parent with the holographic sheen of the top tier. */
export const HoloFill = memo(function HoloFill({ radius }: { radius: number }) {
  const id = useSvgId();
  return (
    <View style={[styles.fill, { borderRadius: radius }]}>
      <Svg width="100%" height="100%">
        <Defs>
          <LinearGradient id={id} {...cssGradientLine(posterHolo.angleDeg, 1, 1)}>
            {posterHolo.stops.map(({ offset, color }) => (
              <Stop key={offset} offset={offset} stopColor={color} />
            ))}
          </LinearGradient>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${id})`} />
      </Svg>
    </View>
  );
});

const styles = StyleSheet.create({
  fill: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
});
