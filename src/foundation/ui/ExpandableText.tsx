import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { logWalk } from '@/foundation/walkLog';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { MeasuredCopy } from './MeasuredCopy';
import { fadeNextLayout } from './motion';
import { Press } from './Press';
import { scaleTextStyle } from './scaleTextStyle';
import { Text, withWrapPoints } from './Text';
import { useFontScale } from './useFontScale';

type Props = {
  text: string;
  collapsedLines?: number;
  /** Needs a line height, which is used to count the lines. */
  textStyle: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
};

const unfoldMs = 160;

/** Shows the first lines of a text. If it is longer, a tap expands it. */
export function ExpandableText({ text, collapsedLines = 2, textStyle, containerStyle }: Props) {
  const { t } = useTranslation();
  const folded = { text, expanded: false, longer: false };
  const [shown, setShown] = useState(folded);
  if (shown.text !== text) setShown(folded);
  const { expanded, longer } = shown;

  const style = scaleTextStyle(StyleSheet.flatten(textStyle) ?? {}, useFontScale());
  const line = style.lineHeight ?? type.body.lineHeight;

  const toggle = () => {
    logWalk('touch', `desc toggle -> ${expanded ? 'collapsed' : 'expanded'}`);
    fadeNextLayout(unfoldMs);
    setShown({ ...shown, expanded: !expanded });
  };

  const fold = t(expanded ? 'common.textCollapse' : 'common.textExpand');
  const body = (
    <Text style={textStyle} numberOfLines={expanded ? undefined : collapsedLines}>
      {text}
    </Text>
  );
  return (
    <View style={containerStyle}>
      <MeasuredCopy
        key={`${line} ${text}`}
        style={style}
        width="place"
        onSize={({ height }) => {
          const isLonger = Math.round(height / line) > collapsedLines;
          setShown((latest) =>
            latest.longer === isLonger ? latest : { ...latest, longer: isLonger },
          );
        }}
      >
        {withWrapPoints(text)}
      </MeasuredCopy>
      {longer ? (
        <Press label={text} accessibilityHint={fold} aria-expanded={expanded} onPress={toggle}>
          {body}
          <Text style={styles.toggle}>{fold}</Text>
        </Press>
      ) : (
        body
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  toggle: { ...type.caption, color: colors.accent, marginTop: space.xs },
});
