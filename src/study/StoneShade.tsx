import { memo } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Defs, RadialGradient, Rect, Stop } from 'react-native-svg';
import { useSvgId } from '@/cards/poster/useSvgId';
import { colors } from '@/tokens/palette';

/** Shading that makes a stone look round. Fills its parent. */
export const StoneShade = memo(function StoneShade() {
  const id = useSvgId();
  return (
    <Svg width="100%" height="100%" style={styles.shade}>
      <Defs>
        <RadialGradient id={id} cx="44%" cy="30%" r="78%">
          <Stop offset={0} stopColor={colors.white} stopOpacity={0.2} />
          <Stop offset={0.4} stopColor={colors.white} stopOpacity={0} />
          <Stop offset={0.5} stopColor={colors.crustFilm} stopOpacity={0} />
          <Stop offset={1} stopColor={colors.crustFilm} stopOpacity={0.5} />
        </RadialGradient>
      </Defs>
      <Rect width="100%" height="100%" fill={`url(#${id})`} />
    </Svg>
  );
});

const styles = StyleSheet.create({
  shade: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
