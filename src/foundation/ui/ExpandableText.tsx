import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { logWalk } from '@/foundation/walkLog';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { MeasuredCopy } from './MeasuredCopy';
import { fadeNextLayout } from './motion';
import { Press } from './Press';
import { Text } from './Text';

type Props = {
  text: string;
  collapsedLines?: number;
  /** With a line height, by which the lines are counted. */
  textStyle: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
};

const unfoldMs = 160;

/** A description that shows its first lines and opens on a tap. */
export function ExpandableText({ text, collapsedLines = 2, textStyle, containerStyle }: Props) {
  const { t } = useTranslation();
  const { fontScale } = useWindowDimensions();
  const folded = { text, expanded: false, longer: false };
  const [shown, setShown] = useState(folded);
  if (shown.text !== text) setShown(folded);
  const { expanded, longer } = shown;

  const style = StyleSheet.flatten(textStyle) ?? {};
  const line = (style.lineHeight ?? type.body.lineHeight) * fontScale;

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
        followFontScale
        onSize={({ height }) => {
          const isLonger = Math.round(height / line) > collapsedLines;
          setShown((latest) =>
            latest.longer === isLonger ? latest : { ...latest, longer: isLonger },
          );
        }}
      >
        {text}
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
