import { StyleSheet, View } from 'react-native';
import { lookTile } from '@/foundation/lookColors';
import { radius, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { Text } from './Text';

/** In the corner of a tile that the player has not seen yet. */
export const NewTag = ({ text, side = 'left' }: { text: string; side?: 'left' | 'right' }) => (
  <View style={[styles.tag, { [side]: space.xs }]}>
    <Text fixed numberOfLines={1} style={styles.text}>
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  tag: {
    position: 'absolute',
    top: space.xs,
    height: lookTile.newTagHeight,
    justifyContent: 'center',
    paddingHorizontal: space.sm,
    borderRadius: radius.pill,
    backgroundColor: colors.text,
    pointerEvents: 'none',
  },
  text: { ...type.micro, color: colors.bg },
});
