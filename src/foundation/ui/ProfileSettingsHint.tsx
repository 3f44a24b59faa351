import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { settingsRow, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { MeasuredCopy } from './MeasuredCopy';
import { settingsWordsLeft } from './ProfileSettingsPlate';
import { scaledText } from './scaledText';
import { Text, withUnits } from './Text';
import { useFontScale } from './useFontScale';

type Props = {
  text: string;
  /** All that it may say here: it keeps the height of the longest, so that nothing moves below it. */
  variants?: readonly string[];
  /** Lines kept free at least. */
  lines?: number;
  /** In line with rows that have no sign and no side space. */
  bare?: boolean;
};

/** A few words under a setting. */
export function ProfileSettingsHint({ text, variants = [], lines = 1, bare = false }: Props) {
  const scale = useFontScale();
  const least = lines * type.caption.lineHeight * scale;
  /** Of those variants that take more. */
  const [heights, setHeights] = useState<Record<string, number>>({});
  const minHeight = Math.max(least, ...variants.map((variant) => heights[variant] ?? 0));
  return (
    <View style={bare ? styles.bare : styles.hint}>
      <View style={{ minHeight }}>
        <Text style={styles.text}>{text}</Text>
        {variants.map((variant) => (
          <MeasuredCopy
            key={variant}
            style={scaledText(type.caption, scale)}
            width="place"
            onSize={({ height }) =>
              setHeights((known) =>
                height > least || known[variant] ? { ...known, [variant]: height } : known,
              )
            }
          >
            {withUnits(variant)}
          </MeasuredCopy>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  hint: {
    paddingLeft: settingsWordsLeft,
    paddingRight: settingsRow.padX,
    paddingBottom: space.md,
  },
  bare: { paddingBottom: space.md },
  text: { ...type.caption, color: colors.textMuted },
});
