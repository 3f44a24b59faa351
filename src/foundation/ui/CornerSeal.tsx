import { StyleSheet, View } from 'react-native';
import { albumGrid, radius, space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { Icon } from './Icon';
import type { IconName } from './iconNames';

type Props = { icon: IconName; ink?: string; fill?: string };

/** The small icon in the upper right corner of a tile or cell. */
export const CornerSeal = ({ icon, ink = colors.text, fill = colors.plateKnockout }: Props) => (
  <View style={[styles.seal, { backgroundColor: fill }]}>
    <Icon name={icon} size={albumGrid.sealIcon} color={ink} />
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
    pointerEvents: 'none',
  },
});
