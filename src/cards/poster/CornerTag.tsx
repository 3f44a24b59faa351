import { StyleSheet } from 'react-native';
import { Text } from '@/foundation/ui/Text';
import { stroke } from '@/tokens/layout';
import { fontMono } from '@/tokens/palette';
import { posterInk, posterPaper, posterTagRadius, posterText } from '@/tokens/posterTokens';
import type { PosterPreset } from '../posterGeometry';

type Props = {
  text: string;
  filled: boolean;
  /** Background of an outlined tag. It hides the grid, stars and sheen behind the text. */
  field: string;
  preset: PosterPreset;
  /** Scale at which both tags of a poster fit side by side. */
  textScale: number;
  /** Distance from the poster's top and from one side. */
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
          // Letter spacing also adds space after the last character.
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
