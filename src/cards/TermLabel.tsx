import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { type GlossaryTerm, useGlossary } from '@/foundation/glossaryStore';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

type Props = {
  label: string;
  glossaryKey: GlossaryTerm;
  textStyle: StyleProp<TextStyle>;
  iconColor?: string;
  containerStyle?: StyleProp<ViewStyle>;
  numberOfLines?: number;
  maxFontScale?: number;
};

const iconSize = 14;

/** A scientific term that opens its glossary entry when pressed. */
export const TermLabel = memo(function TermLabel({
  label,
  glossaryKey,
  textStyle,
  iconColor = colors.textDim,
  containerStyle,
  numberOfLines,
  maxFontScale,
}: Props) {
  const { t } = useTranslation();
  const fontScale = useFontScale(maxFontScale);
  const { lineHeight = iconSize } = StyleSheet.flatten(textStyle) ?? {};
  return (
    <Press
      label={t('glossary.a11yOpen', { term: label })}
      drawnHeight={lineHeight * fontScale}
      onPress={() => useGlossary.getState().open(glossaryKey)}
      style={[styles.row, containerStyle]}
    >
      <Text
        style={[styles.label, textStyle]}
        numberOfLines={numberOfLines}
        maxFontScale={maxFontScale}
      >
        {label}
      </Text>
      <Icon name="help-circle-outline" size={iconSize} color={iconColor} />
    </Press>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    // Keeps a term that is narrower than the touch area in line with the labels below.
    justifyContent: 'flex-start',
    alignSelf: 'flex-start',
    gap: space.xs,
  },
  label: { flexShrink: 1 },
});
