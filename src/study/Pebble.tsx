import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, RadialGradient, Rect, Stop } from 'react-native-svg';
import { useSvgId } from '@/cards/poster/useSvgId';
import type { StoneRock } from '@/contract/pouch';
import { colors } from '@/tokens/palette';
import { homeCall } from '@/tokens/screens';
import { crustFill } from './stoneRock';

const { radii, aspect } = homeCall.stone;
const [topLeft, topRight, bottomRight, bottomLeft] = radii;

/** Irregular corner radii, as fractions of the width, because no stone is perfectly round. */
export const stoneCorners = (width: number) => ({
  borderTopLeftRadius: topLeft * width,
  borderTopRightRadius: topRight * width,
  borderBottomRightRadius: bottomRight * width,
  borderBottomLeftRadius: bottomLeft * width,
});

const stoneBox = (width: number) => ({
  width,
  height: width * aspect,
  ...stoneCorners(width),
});

/**
 * Shading that makes a stone look round. Fills its parent. Without a `viewBox`, Android would keep
 * the first size of the rectangle.
 */
export const StoneShade = memo(function StoneShade() {
  const id = useSvgId();
  return (
    <Svg
      width="100%"
      height="100%"
      viewBox="0 0 1 1"
      preserveAspectRatio="none"
      style={styles.shade}
    >
      <Defs>
        <RadialGradient id={id} cx="44%" cy="30%" r="78%">
          <Stop offset={0} stopColor={colors.white} stopOpacity={0.2} />
          <Stop offset={0.4} stopColor={colors.white} stopOpacity={0} />
          <Stop offset={0.5} stopColor={colors.crustFilm} stopOpacity={0} />
          <Stop offset={1} stopColor={colors.crustFilm} stopOpacity={0.5} />
        </RadialGradient>
      </Defs>
      <Rect width={1} height={1} fill={`url(#${id})`} />
    </Svg>
  );
});

type Props = { width: number; rock: StoneRock | null };

/** A small stone icon, in the colour of its rock's era. */
export const Pebble = memo(function Pebble({ width, rock }: Props) {
  return (
    <View style={[styles.pebble, stoneBox(width), { backgroundColor: crustFill(rock) }]}>
      <StoneShade />
    </View>
  );
});

const styles = StyleSheet.create({
  shade: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  pebble: { overflow: 'hidden', pointerEvents: 'none' },
});
