import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { radius, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

type Props = {
  label: string;
  note: string | null;
  /**
   * Another button beside this one leaves no space for the note. Screen readers still announce it.
   */
  half: boolean;
  onPress: () => void;
};

/** An unobtrusive button in the slot of the name, while there is no name. */
export const ScanSweepOffer = memo(function ScanSweepOffer(props: Props) {
  const { label, note, half, onPress } = props;
  return (
    <Press
      instant
      label={label}
      accessibilityHint={note ?? undefined}
      onPress={onPress}
      style={(pressed) => [styles.key, half && styles.half, pressed && styles.pressed]}
    >
      <Text numberOfLines={half ? 2 : 1} maxFontScale={1} style={styles.label}>
        {label}
      </Text>
      {note !== null && !half && (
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
  half: { flex: 1 },
  pressed: { backgroundColor: colors.surfaceHigh },
  label: { ...type.bodyStrong, color: colors.textBody, textAlign: 'center' },
  note: { ...type.attribution, color: colors.textDim, textAlign: 'center' },
});
