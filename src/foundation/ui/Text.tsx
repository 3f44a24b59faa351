import type { Ref } from 'react';
import {
  type HostInstance,
  Text as PlainText,
  type TextProps as PlainTextProps,
} from 'react-native';
import { fontScaleCap } from '@/tokens/layout';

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

/** All words on a screen. They grow with the phone's text size, as far as screens have room for it. */
export function Text({ maxFontScale = fontScaleCap.screen, fixed = false, ...props }: TextProps) {
  return <PlainText {...props} allowFontScaling={!fixed} maxFontSizeMultiplier={maxFontScale} />;
}
