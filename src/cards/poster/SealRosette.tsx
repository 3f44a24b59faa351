import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { Icon } from '@/foundation/ui/Icon';
import { posterInk, posterPaper, posterSeal } from '@/tokens/posterTokens';
import { posterSealRing } from '../posterGeometry';
import { posterSealPath } from '../posterPaths';

/** The seal's tilt at rest. */
export const sealRestRotate = [{ rotate: `${posterSeal.rotateDeg}deg` }];

/** The seal of a creature known from few places. Its parent tilts it. */
export const SealRosette = memo(function SealRosette({ size }: { size: number }) {
  const { radius, line } = posterSealRing(size);
  // On phones, `Svg` rounds its size down, which would cut off the teeth at two sides.
  const side = Math.ceil(size);
  return (
    <View style={[styles.box, { width: size, height: size }]}>
      <Svg width={side} height={side} style={styles.outline}>
        <Path d={posterSealPath(size)} fill={posterInk} />
        <Circle
          cx={size / 2}
          cy={size / 2}
          r={radius}
          fill="none"
          stroke={posterPaper}
          strokeWidth={line}
        />
      </Svg>
      <Icon name="location" size={posterSeal.icon * size} color={posterPaper} />
    </View>
  );
});

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  outline: { position: 'absolute', top: 0, left: 0 },
});
