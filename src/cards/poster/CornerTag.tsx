import { StyleSheet, View } from 'react-native';
import { Text } from '@/foundation/ui/Text';
import { stroke } from '@/tokens/layout';
import { fontMono } from '@/tokens/palette';
import { posterInk, posterPaper, posterText } from '@/tokens/posterTokens';
import type { PosterPreset } from '../posterGeometry';
import { posterTextStyle } from './posterTextStyle';

type Props = {
  text: string;
  filled: boolean;
  /** Under the letters of an outlined tag, so that no grid, star or sheen runs through them. */
  field: string;
  preset: PosterPreset;
  radius: number;
  /** Share of the full size at which the tags of a row fit side by side. */
  textScale?: number;
};

export function CornerTag({ text, filled, field, preset, radius, textScale = 1 }: Props) {
  const { size, line, padX, padY, spacing } = posterText[preset].tag;
  return (
    <View
      style={[
        styles.tag,
        {
          backgroundColor: filled ? posterInk : field,
          borderRadius: radius,
          paddingLeft: padX - stroke.base,
          // The last letter brings its own space.
          paddingRight: padX - stroke.base - spacing * textScale,
          paddingVertical: padY - stroke.base,
        },
      ]}
    >
      <Text
        fixed
        numberOfLines={1}
        style={[
          posterTextStyle,
          {
            fontFamily: fontMono,
            fontSize: size * textScale,
            lineHeight: line,
            letterSpacing: spacing * textScale,
            color: filled ? posterPaper : posterInk,
          },
        ]}
      >
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  tag: { flexShrink: 1, borderWidth: stroke.base, borderColor: posterInk },
});
