import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { settingsRow, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { MeasuredCopy } from './MeasuredCopy';
import { settingsWordsLeft } from './ProfileSettingsPlate';
import { scaledText } from './scaledText';
import { Text, withUnits } from './Text';
import { useFontScale } from './useFontScale';
import { useWidth } from './useSize';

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
  const [width, row] = useWidth();
  const [heights, setHeights] = useState<Record<string, number>>({});
  const look = scaledText(type.caption, scale);
  const keyOf = (variant: string) => `${width} ${scale} ${variant}`;
  const minHeight = Math.max(
    lines * type.caption.lineHeight * scale,
    ...variants.map((variant) => heights[keyOf(variant)] ?? 0),
  );
  return (
    <View style={bare ? styles.bare : styles.hint}>
      <View style={{ minHeight }} {...row}>
        <Text style={styles.text}>{text}</Text>
        {width > 0 &&
          variants.map((variant) => (
            <MeasuredCopy
              key={keyOf(variant)}
              style={look}
              width={width}
              onSize={({ height }) =>
                setHeights((known) =>
                  known[keyOf(variant)] === height ? known : { ...known, [keyOf(variant)]: height },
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
