import { StyleSheet } from 'react-native';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { findScreen } from '@/tokens/screens';

type Props = {
  text: string;
  /** True if no value follows the label. */
  alone?: boolean;
};

const { row, albumSeg } = findScreen;

/** The height left above the progress bar. */
const room = row.height - row.lineGap - albumSeg.height - space.xs;

export function FindChipLabel({ text, alone = false }: Props) {
  return (
    <FitWrapText
      style={styles.text}
      slotStyle={[styles.slot, !alone && styles.followed]}
      lines={2}
      height={room}
    >
      {text}
    </FitWrapText>
  );
}

const styles = StyleSheet.create({
  slot: { flex: 1 },
  followed: { marginRight: space.sm },
  text: { ...type.tag, color: colors.text },
});
