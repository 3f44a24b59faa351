import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { Text } from '@/foundation/ui/Text';
import { stroke } from '@/tokens/layout';
import { font } from '@/tokens/palette';
import { posterHolo, posterInk, posterTagRadius, posterText } from '@/tokens/posterTokens';
import { type PosterPreset, posterFinish } from '../posterGeometry';
import { cssGradientLine } from '../posterPaths';
import { useSvgId } from './useSvgId';

type Props = { text: string; tier: number; preset: PosterPreset; style?: StyleProp<ViewStyle> };

const faces = { '600': font.bold, '700': font.extraBold };

/** The name of a rarity in the style of its tier. */
export function RarityTag({ text, tier, preset, style }: Props) {
  const { fill, ink, weight } = posterFinish(tier).tag;
  const { size, line, padX, padY } = posterText[preset].rarity;
  const colored = fill.startsWith('#');
  const hasBody = fill === 'outline' || fill === 'holo';
  const words = (
    <Text
      fixed
      numberOfLines={1}
      style={[
        styles.tag,
        {
          fontFamily: faces[weight],
          fontSize: size,
          lineHeight: line,
          color: ink,
          // A tag without a background has no padding, so that its text aligns with the line above.
          paddingHorizontal: fill === 'none' ? 0 : padX,
          paddingVertical: padY + around,
        },
        colored && { backgroundColor: fill },
        !hasBody && style,
      ]}
    >
      {text}
    </Text>
  );
  if (!hasBody) return words;
  return (
    <View style={style}>
      <View style={[styles.body, fill === 'outline' && styles.outline]}>
        {fill === 'holo' && <HoloFill radius={posterTagRadius} />}
      </View>
      {words}
    </View>
  );
}

/** Extends the background beyond the line box, so that it does not cut through descenders. */
const around = stroke.hair;

/** Fills its parent with the holographic sheen of the top tier. */
const HoloFill = memo(function HoloFill({ radius }: { radius: number }) {
  const id = useSvgId();
  return (
    <View style={[styles.fill, { borderRadius: radius }]}>
      {/* Without a `viewBox`, Android would keep the first size of the rectangle. */}
      <Svg width="100%" height="100%" viewBox="0 0 1 1" preserveAspectRatio="none">
        <Defs>
          <LinearGradient id={id} {...cssGradientLine(posterHolo.angleDeg, 1, 1)}>
            {posterHolo.stops.map(({ offset, color }) => (
              <Stop key={offset} offset={offset} stopColor={color} />
            ))}
          </LinearGradient>
        </Defs>
        <Rect width={1} height={1} fill={`url(#${id})`} />
      </Svg>
    </View>
  );
});

const styles = StyleSheet.create({
  tag: {
    flexShrink: 0,
    marginVertical: -around,
    borderRadius: posterTagRadius,
    includeFontPadding: false,
    textAlignVertical: 'center',
  },
  body: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: -around,
    bottom: -around,
    borderRadius: posterTagRadius,
    pointerEvents: 'none',
  },
  outline: { borderWidth: stroke.base, borderColor: posterInk },
  fill: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
});
