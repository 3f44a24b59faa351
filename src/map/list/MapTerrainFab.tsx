import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { Icon } from '@/foundation/ui/Icon';
import { mapOverlayFabStyles } from '@/foundation/ui/mapOverlayFabStyles';
import { Press } from '@/foundation/ui/Press';
import { MAP_FAB_EDGE, mapScreenFabBottom } from '@/tokens/dock';
import { colors } from '@/tokens/palette';

type Props = {
  /** Position in the stack of round buttons, counted from the bottom. */
  verticalSlot?: number;
  disabled: boolean;
  pending: boolean;
  onPress: () => void;
  onDisabledPress?: () => void;
};

const side = 52;
const corner = 14;
const glyph = 28;
const opacities = { resting: 1, pressed: 0.88, disabled: 0.45 };

export function MapTerrainFab(props: Props) {
  const { verticalSlot = 0, disabled, pending, onPress, onDisabledPress } = props;
  const { t } = useTranslation();
  const idle = disabled || pending;
  return (
    <Press
      label={t('map.terrainScanFabA11y')}
      accessibilityHint={t('map.terrainScanFabHint')}
      aria-disabled={idle}
      onPress={idle ? onDisabledPress : onPress}
      style={(pressed) => [
        mapOverlayFabStyles.base,
        styles.fab,
        { bottom: mapScreenFabBottom(verticalSlot) },
        { opacity: idle ? opacities.disabled : pressed ? opacities.pressed : opacities.resting },
      ]}
    >
      {pending ? (
        <ActivityIndicator color={colors.white} />
      ) : (
        <Icon name="scan-circle-outline" size={glyph} color={colors.white} />
      )}
    </Press>
  );
}

const styles = StyleSheet.create({
  fab: { left: MAP_FAB_EDGE, width: side, height: side, borderRadius: corner },
});
