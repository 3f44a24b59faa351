import { router } from 'expo-router';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { soundUiTick } from '@/foundation/sounds';
import { Icon } from '@/foundation/ui/Icon';
import { MaterialIcon } from '@/foundation/ui/MaterialIcon';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { useNewbieChipRoom } from '@/guidance/useNewbieChipOnMap';
import { targetDistanceReadout } from '@/points/distanceReadout';
import { usePouch } from '@/study/pouchQuery';
import { pouchFabBadge, pouchStudyOn } from '@/study/studyOrder';
import { mapDockLayout, mapHudLayout } from '@/tokens/dock';
import { mapDock, radius, screenGutter, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { useFrozenDuringScan } from '../explore/useFrozenDuringScan';
import { MAP_ATTRIBUTION_FULL } from './baseStyle';
import { MapAssembliesFab } from './MapAssembliesFab';
import { OnDemandFab } from './OnDemandFab';
import type { MapCamera } from './useMapCamera';
import { normalizeBearing } from './viewGeometry';

type Props = {
  bearing: number;
  isPlayerAway: boolean;
  adminScanRangeM: number | null;
  camera: MapCamera;
};

export const MapControls = memo(function MapControls(props: Props) {
  const { bearing, isPlayerAway, adminScanRangeM, camera } = props;
  const { t } = useTranslation();
  const { compassBottom, locateBottom } = mapDockLayout(useSafeAreaInsets().bottom);
  return (
    <>
      <MapAttributionPlate />
      {adminScanRangeM !== null && adminScanRangeM > 0 && (
        <MapAdminRangePlate scanRangeM={adminScanRangeM} />
      )}
      <OnDemandFab
        visible={Math.abs(normalizeBearing(bearing)) > mapDock.compassMinDeg}
        bottom={compassBottom}
        label={t('map.compassA11y')}
        onPress={camera.faceNorth}
      >
        <Icon name="compass-outline" size={mapDock.icon} color={colors.text} />
      </OnDemandFab>
      <OnDemandFab
        visible={isPlayerAway}
        bottom={locateBottom}
        label={t('map.myLocationA11y')}
        onPress={camera.locate}
      >
        <Icon name="locate" size={mapDock.icon} color={colors.text} />
      </OnDemandFab>
      <MapPouchFab bottom={locateBottom} />
      <MapAssembliesFab bottom={compassBottom} />
    </>
  );
});

/** Opens the pouch, and shows how many items wait in it. Hidden while there are none. */
function MapPouchFab({ bottom }: { bottom: number }) {
  const { t } = useTranslation();
  const pouch = useFrozenDuringScan(usePouch().data?.pouch ?? null);
  const { visible, stones, ready, label } = pouchFabBadge(pouch);
  const spoken =
    pouch && pouchStudyOn(pouch)
      ? t('study.pouch.fabA11y', { count: stones, ready })
      : t('home.tray.fabA11y', { count: stones, cap: pouch?.cap ?? 0 });
  return (
    <OnDemandFab
      left
      visible={visible}
      bottom={bottom}
      label={spoken}
      badge={label}
      onPress={() => router.navigate('/pouch')}
    >
      <MaterialIcon name="sack" size={mapDock.icon} color={colors.text} />
    </OnDemandFab>
  );
}

/** Shows an administrator's scan range while the wider range is on. */
function MapAdminRangePlate({ scanRangeM }: { scanRangeM: number }) {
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

const { height, padX } = mapDock.attribution;

function openDataSources(): void {
  soundUiTick();
  router.navigate('/data-sources');
}

/** The map's attribution. A press opens the list of all data sources. */
function MapAttributionPlate() {
  const { t } = useTranslation();
  const { attributionBottom } = mapDockLayout(useSafeAreaInsets().bottom);
  return (
    <View style={[styles.slot, { bottom: attributionBottom }]}>
      <Press
        instant
        label={t('dataSources.title')}
        drawnHeight={height}
        style={styles.touch}
        onPress={openDataSources}
      >
        <View style={styles.attribution}>
          <Text style={styles.text} numberOfLines={1} fixed>
            {MAP_ATTRIBUTION_FULL}
          </Text>
        </View>
      </Press>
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
  slot: {
    position: 'absolute',
    left: screenGutter,
    right: screenGutter,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  touch: { maxWidth: '100%' },
  attribution: {
    height,
    paddingHorizontal: padX,
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.mapOverlayPlate,
  },
  text: { ...type.attribution, color: colors.textDim, textAlign: 'center' },
});
