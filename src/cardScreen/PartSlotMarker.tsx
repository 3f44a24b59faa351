import { StyleSheet, View } from 'react-native';
import { Icon } from '@/foundation/ui/Icon';
import { partSlotSide, radius } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { assembliesScreen } from '@/tokens/screens';

/** Shows if one part of a rare creature has been found. */
export const PartSlotMarker = ({ resolved }: { resolved: boolean }) => (
  <View style={[styles.slot, resolved && styles.read]}>
    {resolved && <Icon name="checkmark" size={assembliesScreen.block.partIcon} color={colors.bg} />}
  </View>
);

const styles = StyleSheet.create({
  slot: {
    width: partSlotSide,
    height: partSlotSide,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.sm,
    backgroundColor: colors.surfaceHigh,
  },
  read: { backgroundColor: colors.text },
});
