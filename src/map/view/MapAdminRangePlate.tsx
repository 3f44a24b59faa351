import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/foundation/ui/Text';
import { useNewbieChipRoom } from '@/guidance/useNewbieChipOnMap';
import { targetDistanceReadout } from '@/points/distanceReadout';
import { mapHudLayout } from '@/tokens/dock';
import { radius, screenGutter, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';

/** Shows an administrator's scan range while the wider range is on. */
export function MapAdminRangePlate({ scanRangeM }: { scanRangeM: number }) {
  const { t, i18n } = useTranslation();
  const { belowRow2 } = mapHudLayout(useSafeAreaInsets().top);
  const weekChip = useNewbieChipRoom();
  const { key, value } = targetDistanceReadout(scanRangeM, i18n.language);
  const label = t('map.adminRange');
  const range = t(key, { value });
  return (
    <View
      style={[styles.plate, { top: belowRow2 + weekChip }]}
      accessible
      accessibilityRole="text"
      aria-label={`${label}, ${range}`}
    >
      <Text style={styles.label} numberOfLines={1}>
        {label}
      </Text>
      <Text style={styles.value} numberOfLines={1}>
        {range}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  plate: {
    position: 'absolute',
    left: screenGutter,
    flexDirection: 'row',
    alignItems: 'baseline',
    gap: space.sm,
    paddingHorizontal: space.md,
    paddingVertical: space.sm,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
    pointerEvents: 'none',
  },
  label: { ...type.micro, color: colors.textMuted },
  value: { ...type.readoutSm, color: colors.textBody },
});
