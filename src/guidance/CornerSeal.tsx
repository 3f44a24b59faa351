import { StyleSheet, View } from 'react-native';
import { Icon } from '@/foundation/ui/Icon';
import type { IconName } from '@/foundation/ui/iconNames';
import { albumGrid, radius, space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

/** The small icon in the upper right corner of a tile or cell. */
export const CornerSeal = ({ icon }: { icon: IconName }) => (
  <View style={styles.seal}>
    <Icon name={icon} size={albumGrid.sealIcon} color={colors.text} />
  </View>
);

const styles = StyleSheet.create({
  seal: {
    position: 'absolute',
    top: space.xs,
    right: space.xs,
    width: albumGrid.seal,
    height: albumGrid.seal,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.plateKnockout,
    pointerEvents: 'none',
  },
});
