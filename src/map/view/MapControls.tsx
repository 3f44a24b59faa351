import { useTranslation } from 'react-i18next';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon } from '@/foundation/ui/Icon';
import { mapDockLayout } from '@/tokens/dock';
import { mapDock } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { MapAdminRangePlate } from './MapAdminRangePlate';
import { MapAssembliesFab } from './MapAssembliesFab';
import { MapAttributionPlate } from './MapAttributionPlate';
import { MapPouchFab } from './MapPouchFab';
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
