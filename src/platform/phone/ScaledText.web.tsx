/**
 * The browser build's `Text`, which by itself ignores the player's text size. The bundler puts this
 * file in its place, so that screens are laid out in the browser as on a phone with large text.
 */
import { type ComponentType, forwardRef, useContext, useSyncExternalStore } from 'react';
import { StyleSheet, type TextProps, type TextStyle } from 'react-native';
import PlainText from 'react-native-web/dist/exports/Text';
import TextAncestorContext from 'react-native-web/dist/exports/Text/TextAncestorContext';
import { phoneState } from './phoneState.web';
import { ShrinkingText } from './ShrinkingText.web';

const Plain = PlainText as ComponentType<TextProps & { ref?: unknown }>;
const defaultFontSize = 14;
const fontScale = () => phoneState.get().settings.fontScale;

const fromSp = [0, 8, 10, 12, 14, 18, 20, 24, 30, 100];
const tables: Record<string, number[]> = {
  '1.15': [0, 9.2, 11.5, 13.8, 16.4, 19.8, 21.8, 25.2, 30, 100],
  '1.3': [0, 10.4, 13, 15.6, 18.8, 21.6, 23.6, 26.4, 30, 100],
  '1.5': [0, 12, 15, 18, 22, 24, 26, 28, 30, 100],
  '1.8': [0, 14.4, 18, 21.6, 24.4, 27.6, 30.8, 32.8, 34.8, 100],
  '2': [0, 16, 20, 24, 26, 30, 34, 36, 38, 100],
};
/** Android 14 and later: TypedValue.applyDimension(COMPLEX_UNIT_SP). */
function sp(value: number, scale: number): number {
  const to = (globalThis as { linearSp?: boolean }).linearSp ? undefined : tables[String(scale)];
  if (!to) return value * scale;
  const size = Math.abs(value);
  const i = Math.min(
    fromSp.length - 1,
    Math.max(
      1,
      fromSp.findIndex((from) => from >= size),
    ),
  );
  const [a = 0, b = 1, c = 0, d = 1] = [fromSp[i - 1], fromSp[i], to[i - 1], to[i]];
  return Math.sign(value) * (c + ((size - a) / (b - a)) * (d - c));
}

/** As react-native's TextAttributeProps.kt has it: only the letters are capped. */
function scaled(style: TextStyle, scale: number, limit: number, isNested: boolean): TextStyle {
  const { fontSize = isNested ? undefined : defaultFontSize, lineHeight, letterSpacing } = style;
  const capped = (size: number) =>
    limit >= 1 ? Math.min(sp(size, scale), size * limit) : sp(size, scale);
  return {
    ...(fontSize !== undefined && { fontSize: capped(fontSize) }),
    ...(lineHeight !== undefined && { lineHeight: sp(lineHeight, scale) }),
    ...(letterSpacing !== undefined && { letterSpacing: sp(letterSpacing, scale) }),
  };
}

const ScaledText = forwardRef<unknown, TextProps>((props, ref) => {
  const { allowFontScaling, maxFontSizeMultiplier, ...rest } = props;
  const scale = useSyncExternalStore(phoneState.subscribe, fontScale);
  const isNested = useContext(TextAncestorContext);
  if (props.adjustsFontSizeToFit) {
    return <ShrinkingText {...props} ref={ref} as={ScaledText as typeof Plain} />;
  }
  if (scale === 1 || allowFontScaling === false) return <Plain {...rest} ref={ref} />;

  const limit = maxFontSizeMultiplier ?? 0;
  const style = StyleSheet.flatten(rest.style) ?? {};
  return <Plain {...rest} ref={ref} style={[rest.style, scaled(style, scale, limit, isNested)]} />;
});
ScaledText.displayName = 'Text';

export default ScaledText;
