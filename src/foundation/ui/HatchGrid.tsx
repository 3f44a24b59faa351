import { memo } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { space, stroke } from '@/foundation/tokens/layout';
import { colors } from '@/foundation/tokens/palette';

const step = space.sm;

/** A hairline grid over a square plate. */
export const HatchGrid = memo(function HatchGrid({ size }: { size: number }) {
  const lines = Array.from({ length: Math.floor(size / step) }, (_, index) => (index + 1) * step);
  return (
    <Svg width={size} height={size} style={styles.grid}>
      <Path
        d={lines.map((at) => `M${at} 0V${size}M0 ${at}H${size}`).join('')}
        stroke={colors.hatchLine}
        strokeWidth={stroke.hair}
      />
    </Svg>
  );
});

const styles = StyleSheet.create({
  grid: { position: 'absolute', top: 0, left: 0, pointerEvents: 'none' },
});
