import { router } from 'expo-router';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { soundUiTick } from '@/foundation/sounds';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { mapDockLayout } from '@/tokens/dock';
import { mapDock, radius, screenGutter, touchBox } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { MAP_ATTRIBUTION_FULL } from './baseStyle';

const { height, padX } = mapDock.attribution;
/** Extends the touch area of the slim plate above and below. */
const miss = Math.max(0, (touchBox - height) / 2);

function openDataSources(): void {
  soundUiTick();
  router.navigate('/data-sources');
}

/** The map's attribution. A press opens the list of all data sources. */
export function MapAttributionPlate() {
  const { t } = useTranslation();
  const { attributionBottom } = mapDockLayout(useSafeAreaInsets().bottom);
  return (
    <View style={[styles.slot, { bottom: attributionBottom - miss }]}>
      <Press instant label={t('dataSources.title')} style={styles.touch} onPress={openDataSources}>
        <View style={styles.plate}>
          <Text style={styles.text} numberOfLines={1} fixed>
            {MAP_ATTRIBUTION_FULL}
          </Text>
        </View>
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  slot: {
    position: 'absolute',
    left: screenGutter,
    right: screenGutter,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  touch: { maxWidth: '100%' },
  plate: {
    height,
    paddingHorizontal: padX,
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.mapOverlayPlate,
  },
  text: { ...type.attribution, color: colors.textDim, textAlign: 'center' },
});
