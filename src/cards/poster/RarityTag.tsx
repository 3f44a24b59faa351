import { StyleSheet, View } from 'react-native';
import { Text } from '@/foundation/ui/Text';
import { stroke } from '@/tokens/layout';
import { font } from '@/tokens/palette';
import { posterInk, posterText } from '@/tokens/posterTokens';
import { type PosterPreset, posterFinish } from '../posterGeometry';
import { HoloFill } from './HoloFill';
import { posterTextStyle } from './posterTextStyle';

type Props = { text: string; tier: number; preset: PosterPreset; radius: number };

const faces = { '600': font.bold, '700': font.extraBold };

/** The name of a rarity in the look of its tier. */
export function RarityTag({ text, tier, preset, radius }: Props) {
  const { fill, ink, weight } = posterFinish(tier).tag;
  const { size, line, padX, padY } = posterText[preset].rarity;
  const colored = fill.startsWith('#');
  // A tag without a body ends where its text does, in line with what stands above it.
  const sides = fill === 'none' ? 0 : padX;
  return (
    <View style={[styles.tag, { paddingHorizontal: sides, paddingVertical: padY }]}>
      {fill !== 'none' && (
        <View
          style={[
            styles.body,
            { borderRadius: radius },
            colored && { backgroundColor: fill },
            fill === 'outline' && styles.outline,
          ]}
        >
          {fill === 'holo' && <HoloFill radius={radius} />}
        </View>
      )}
      <Text
        fixed
        numberOfLines={1}
        style={[
          posterTextStyle,
          { fontFamily: faces[weight], fontSize: size, lineHeight: line, color: ink },
        ]}
      >
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  tag: { flexShrink: 0 },
  body: {
    position: 'absolute',
    left: 0,
    right: 0,
    // Around the letters, not through their tails.
    top: -stroke.hair,
    bottom: -stroke.hair,
    pointerEvents: 'none',
  },
  outline: { borderWidth: stroke.base, borderColor: posterInk },
});
