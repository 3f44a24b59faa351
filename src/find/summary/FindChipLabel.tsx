import { StyleSheet } from 'react-native';
import { fit, space } from '@/foundation/tokens/layout';
import { colors, type } from '@/foundation/tokens/palette';
import { findScreen } from '@/foundation/tokens/screens';
import { FitText } from '@/foundation/ui/FitText';

type Props = {
  text: string;
  /** Nothing follows it. */
  alone?: boolean;
};

/** A caller's own words in a chip of the find row. */
export function FindChipLabel({ text, alone = false }: Props) {
  return (
    <FitText
      style={styles.text}
      slotStyle={[styles.slot, !alone && styles.followed]}
      minScale={fit.minScale.text}
      maxFontScale={findScreen.maxFontScale}
      maxLines={2}
    >
      {text}
    </FitText>
  );
}

const styles = StyleSheet.create({
  slot: { flex: 1 },
  followed: { marginRight: space.sm },
  text: { ...type.tag, color: colors.text },
});
