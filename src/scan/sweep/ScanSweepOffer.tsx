import { memo } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { instantPress } from '@/foundation/ui/instantPress';
import { radius, space, touchMin } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { findScreen } from '@/tokens/screens';

type Props = { label: string; note: string | null; onPress: () => void };

/** A quiet key over the name's place, for as long as there is no name. */
export const ScanSweepOffer = memo(function ScanSweepOffer({ label, note, onPress }: Props) {
  return (
    <Pressable
      {...instantPress}
      role="button"
      aria-label={label}
      accessibilityHint={note ?? undefined}
      hitSlop={space.sm}
      onPress={onPress}
      style={({ pressed }) => [styles.key, pressed && styles.pressed]}
    >
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={findScreen.headlineMaxFontScale}
        style={styles.label}
      >
        {label}
      </Text>
      {note !== null && (
        <Text
          numberOfLines={2}
          maxFontSizeMultiplier={findScreen.headlineMaxFontScale}
          style={styles.note}
        >
          {note}
        </Text>
      )}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  key: {
    minHeight: touchMin,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space.md,
    paddingVertical: space.xs,
    borderRadius: radius.md,
    backgroundColor: colors.surfaceMuted,
  },
  pressed: { backgroundColor: colors.surfaceHigh },
  label: { ...type.bodyStrong, color: colors.textBody, textAlign: 'center' },
  note: { ...type.attribution, color: colors.textDim, textAlign: 'center' },
});
