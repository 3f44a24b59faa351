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

function scaled(style: TextStyle, factor: number, isNested: boolean): TextStyle {
  const { fontSize = isNested ? undefined : defaultFontSize, lineHeight, letterSpacing } = style;
  return {
    ...(fontSize !== undefined && { fontSize: fontSize * factor }),
    ...(lineHeight !== undefined && { lineHeight: lineHeight * factor }),
    ...(letterSpacing !== undefined && { letterSpacing: letterSpacing * factor }),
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
  const factor = limit >= 1 ? Math.min(scale, limit) : scale;
  const style = StyleSheet.flatten(rest.style) ?? {};
  return <Plain {...rest} ref={ref} style={[rest.style, scaled(style, factor, isNested)]} />;
});
ScaledText.displayName = 'Text';

export default ScaledText;
