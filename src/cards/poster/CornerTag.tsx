import { StyleSheet } from 'react-native';
import { Text } from '@/foundation/ui/Text';
import { stroke } from '@/tokens/layout';
import { fontMono } from '@/tokens/palette';
import { posterInk, posterPaper, posterTagRadius, posterText } from '@/tokens/posterTokens';
import type { PosterPreset } from '../posterGeometry';

type Props = {
  text: string;
  filled: boolean;
  /** Under the letters of an outlined tag, so that no grid, star or sheen runs through them. */
  field: string;
  preset: PosterPreset;
  /** Share of the full size at which the tags of a poster fit side by side. */
  textScale: number;
  /** Its distance from the poster's top and one of its sides. */
  at: { top: number; left?: number; right?: number };
};

export function CornerTag({ text, filled, field, preset, textScale, at }: Props) {
  const { size, line, padX, padY, spacing } = posterText[preset].tag;
  return (
    <Text
      fixed
      numberOfLines={1}
      style={[
        styles.tag,
        at,
        {
          backgroundColor: filled ? posterInk : field,
          paddingLeft: padX - stroke.base,
          // The last letter brings its own space.
          paddingRight: padX - stroke.base - spacing * textScale,
          paddingVertical: padY - stroke.base,
          fontSize: size * textScale,
          lineHeight: line,
          letterSpacing: spacing * textScale,
          color: filled ? posterPaper : posterInk,
        },
      ]}
    >
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  tag: {
    position: 'absolute',
    borderWidth: stroke.base,
    borderColor: posterInk,
    borderRadius: posterTagRadius,
    fontFamily: fontMono,
    includeFontPadding: false,
    textAlignVertical: 'center',
  },
});
