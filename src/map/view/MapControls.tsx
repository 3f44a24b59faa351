import { useRouter } from 'expo-router';
import { useTranslation } from 'react-i18next';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon } from '@/foundation/ui/Icon';
import { MaterialIcon } from '@/foundation/ui/MaterialIcon';
import { usePouch } from '@/study/pouchQuery';
import { pouchFabBadge, pouchStudyOn } from '@/study/studyOrder';
import { mapDockLayout } from '@/tokens/dock';
import { mapDock } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { useFrozenDuringScan } from '../explore/useFrozenDuringScan';
import { MapAdminRangePlate } from './MapAdminRangePlate';
import { MapAssembliesFab } from './MapAssembliesFab';
import { MapAttributionPlate } from './MapAttributionPlate';
import { OnDemandFab } from './OnDemandFab';
import type { MapCamera } from './useMapCamera';
import { normalizeBearing } from './viewGeometry';

type Props = {
  bearing: number;
  isPlayerAway: boolean;
  adminScanRangeM: number | null;
  camera: MapCamera;
};

export function MapControls({ bearing, isPlayerAway, adminScanRangeM, camera }: Props) {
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
}

/** Opens the pouch, and shows how many items wait in it. Hidden while there are none. */
function MapPouchFab({ bottom }: { bottom: number }) {
  const { t } = useTranslation();
  const router = useRouter();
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
