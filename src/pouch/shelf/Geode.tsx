import { StyleSheet, View } from 'react-native';
import type { MaterialIconName } from '@/foundation/ui/iconNames';
import { isMaterialIconName, MaterialIcon } from '@/foundation/ui/MaterialIcon';
import { colors } from '@/tokens/palette';
import { homeCall } from '@/tokens/screens';

export const MINERAL_ICON = 'diamond';
const JUNK_FALLBACK_ICON = 'cube-outline';

/**
 * The icon that the server names for a junk item, or a fallback if this app version does not have
 * it.
 */
export const junkIcon = (icon: string | null | undefined): MaterialIconName =>
  icon && isMaterialIconName(icon) ? icon : JUNK_FALLBACK_ICON;

const { geodeRatio, glyphRatio } = homeCall.shelfCell;

/** A mineral or junk item on a round background. */
export const Geode = ({ size, glyph }: { size: number; glyph: MaterialIconName }) => (
  <View style={[styles.geode, { width: size, height: size, borderRadius: size / 2 }]}>
    <MaterialIcon name={glyph} size={(size * glyphRatio) / geodeRatio} color={colors.text} />
  </View>
);

const styles = StyleSheet.create({
  geode: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surfaceHigh,
  },
});
