import type { StyleProp, ViewStyle } from 'react-native';
import { View } from 'react-native';
import { FitText } from './FitText';
import { FitWrapText } from './FitWrapText';
import { useTitleRef } from './FocusScope';
import { Text, type TextProps } from './Text';

type HeadingProps = Pick<TextProps, 'style' | 'numberOfLines' | 'maxFontScale'> & {
  children: string;
  /**
   * Shrinks the text to fit `lines` lines and `height`. A single line that does not fit at
   * `minScale` may wrap to `maxLines`.
   */
  fit?: { minScale?: number; lines?: number; height?: number; maxLines?: number };
  slotStyle?: StyleProp<ViewStyle>;
};

/**
 * A title, or the heading of a section. Screen readers can jump between headings, and start at the
 * first one of a sheet or modal.
 */
export function Heading({ fit, slotStyle, ...props }: HeadingProps) {
  const place = useTitleRef();
  if (!fit) return <Text {...props} ref={place} role="heading" />;

  const { lines = 1, minScale, height, maxLines } = fit;
  const { children, style, maxFontScale } = props;
  const fitted = { style, minScale, maxFontScale };
  return (
    <View ref={place} accessible role="heading" aria-label={children} style={slotStyle}>
      {lines === 1 ? (
        <FitText {...fitted} maxLines={maxLines}>
          {children}
        </FitText>
      ) : (
        <FitWrapText {...fitted} lines={lines} height={height}>
          {children}
        </FitWrapText>
      )}
    </View>
  );
}
