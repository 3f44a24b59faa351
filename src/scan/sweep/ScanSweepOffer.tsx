import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { radius, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

type Props = { label: string; note: string | null; onPress: () => void };

/** A quiet key over the name's place, for as long as there is no name. */
export const ScanSweepOffer = memo(function ScanSweepOffer({ label, note, onPress }: Props) {
  return (
    <Press
      instant
      label={label}
      accessibilityHint={note ?? undefined}
      onPress={onPress}
      style={(pressed) => [styles.key, pressed && styles.pressed]}
    >
      <Text numberOfLines={1} maxFontScale={1} style={styles.label}>
        {label}
      </Text>
      {note !== null && (
        <Text numberOfLines={2} maxFontScale={1} style={styles.note}>
          {note}
        </Text>
      )}
    </Press>
  );
});

const styles = StyleSheet.create({
  key: {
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
