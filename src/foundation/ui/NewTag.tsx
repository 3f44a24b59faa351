import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { lookTile } from '@/foundation/lookColors';
import { radius, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { Text } from './Text';

type PillProps = { text: string; style?: StyleProp<ViewStyle> };

/** Marks something that the player has not seen yet. */
export const NewPill = ({ text, style }: PillProps) => (
  <View style={[styles.pill, style]}>
    <Text fixed numberOfLines={1} style={styles.text}>
      {text}
    </Text>
  </View>
);

/** A `NewPill` at the corner of a tile. */
export const NewTag = ({ text, side = 'left' }: { text: string; side?: 'left' | 'right' }) => (
  <NewPill text={text} style={[styles.corner, { [side]: space.xs }]} />
);

const styles = StyleSheet.create({
  corner: { position: 'absolute', top: -space.sm },
  pill: {
    height: lookTile.newTagHeight,
    justifyContent: 'center',
    paddingHorizontal: space.sm,
    borderRadius: radius.pill,
    backgroundColor: colors.text,
    pointerEvents: 'none',
  },
  text: { ...type.micro, color: colors.bg },
});
