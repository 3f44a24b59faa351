import type { Ref } from 'react';
import {
  type HostInstance,
  Text as PlainText,
  type TextProps as PlainTextProps,
  StyleSheet,
} from 'react-native';
import { fontScaleCap } from '@/tokens/layout';
import {
  afterHyphen,
  balancedLines,
  evenLinesStyle,
  flowingLinesStyle,
  wholeLinesStyle,
} from './balancedLines';
import { scaleTextStyle } from './scaleTextStyle';
import { useFontScale } from './useFontScale';

export type TextProps = Omit<
  PlainTextProps,
  // Android ignores `minimumFontScale` and shrinks such a text to 4 px. Use `FitText`, which has a
  // real minimum.
  'adjustsFontSizeToFit' | 'minimumFontScale' | 'allowFontScaling' | 'maxFontSizeMultiplier' | 'ref'
> & {
  /** The largest font scale that is applied; 1 for a headline that does not grow. */
  maxFontScale?: number;
  /**
   * Ignores the font scale: for texts that are part of an image, or whose style is scaled already.
   */
  fixed?: boolean;
  ref?: Ref<HostInstance>;
};

/** Words that may be too long for a narrow line. Android breaks those anywhere. */
const longWithHyphens = /\p{L}[\p{L}-]{15,}/gu;

/** Keeps a number and its unit on one line ("30 s"). Lets long words wrap after a hyphen. */
export const withWrapPoints = (text: string) =>
  text
    .replace(/(\d) (?=\p{L}{1,4}(?!\p{L}))/gu, '$1\u00a0')
    .replace(longWithHyphens, (word) => word.replace(/-/g, `-${afterHyphen}`));

/** The text component of all screens. Applies the phone's font scale up to a limit. */
export function Text(props: TextProps) {
  const { maxFontScale = fontScaleCap.screen, fixed = false, children, style, ...rest } = props;
  const fontScale = useFontScale(maxFontScale);
  const scale = fixed ? 1 : fontScale;
  const flat = StyleSheet.flatten(style) ?? {};
  const isShort = rest.role === 'heading' || flat.textAlign === 'center';
  return (
    <PlainText
      {...rest}
      {...balancedLines}
      style={[
        wholeLinesStyle,
        isShort ? evenLinesStyle : flowingLinesStyle,
        scale === 1 ? style : scaleTextStyle(flat, scale),
      ]}
      allowFontScaling={false}
    >
      {typeof children === 'string' ? withWrapPoints(children) : children}
    </PlainText>
  );
}
