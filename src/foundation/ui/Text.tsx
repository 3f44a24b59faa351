import type { Ref } from 'react';
import {
  type HostInstance,
  Text as PlainText,
  type TextProps as PlainTextProps,
  StyleSheet,
} from 'react-native';
import { fontScaleCap } from '@/tokens/layout';
import { evenLines, evenLinesStyle, flowingLinesStyle } from './evenLines';
import { scaledText } from './scaledText';
import { useFontScale } from './useFontScale';

export type TextProps = Omit<
  PlainTextProps,
  'allowFontScaling' | 'maxFontSizeMultiplier' | 'ref'
> & {
  /** How far the letters follow the phone's text size; 1 for a headline that does not grow. */
  maxFontScale?: number;
  /** The letters belong to a picture, and keep their size with it. */
  fixed?: boolean;
  ref?: Ref<HostInstance>;
};

/** A number stays in one line with its unit: "30 s", "40 млн лет". */
export const withUnits = (text: string) =>
  text.replace(/(\d) (?=\p{L}{1,4}(?!\p{L}))/gu, '$1\u00a0');

/** All words on a screen. They grow with the phone's text size, as far as screens have room for it. */
export function Text(props: TextProps) {
  const { maxFontScale = fontScaleCap.screen, fixed = false, children, style, ...rest } = props;
  const scale = useFontScale(maxFontScale);
  const letters = StyleSheet.flatten(style) ?? {};
  const isShort = rest.role === 'heading' || letters.textAlign === 'center';
  return (
    <PlainText
      {...rest}
      {...evenLines}
      style={[
        isShort ? evenLinesStyle : flowingLinesStyle,
        fixed ? letters : scaledText(letters, scale),
      ]}
      allowFontScaling={false}
    >
      {typeof children === 'string' ? withUnits(children) : children}
    </PlainText>
  );
}
