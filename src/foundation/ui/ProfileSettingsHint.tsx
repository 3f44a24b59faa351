import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { settingsRow, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { MeasuredCopy } from './MeasuredCopy';
import { settingsWordsLeft } from './ProfileSettingsPlate';
import { scaleTextStyle } from './scaleTextStyle';
import { Text, withWrapPoints } from './Text';
import { useFontScale } from './useFontScale';

type Props = {
  text: string;
  /**
   * All texts that may appear here. The longest one sets the height, so that nothing below moves.
   */
  variants?: readonly string[];
  /** Minimum number of lines. */
  lines?: number;
  /** Aligns with rows that have no icon and no padding. */
  bare?: boolean;
};

/** A short explanation below a setting. */
export function ProfileSettingsHint({ text, variants = [], lines = 1, bare = false }: Props) {
  const scale = useFontScale();
  const least = lines * type.caption.lineHeight * scale;
  /** Heights of the variants that need more than the minimum. */
  const [heights, setHeights] = useState<Record<string, number>>({});
  const minHeight = Math.max(least, ...variants.map((variant) => heights[variant] ?? 0));
  return (
    <View style={bare ? styles.bare : styles.hint}>
      <View style={{ minHeight }}>
        <Text style={styles.text}>{text}</Text>
        {variants.map((variant) => (
          <MeasuredCopy
            key={variant}
            style={scaleTextStyle(type.caption, scale)}
            width="place"
            onSize={({ height }) =>
              setHeights((known) =>
                height > least || known[variant] ? { ...known, [variant]: height } : known,
              )
            }
          >
            {withWrapPoints(variant)}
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
