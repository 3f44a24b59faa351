import { useRouter } from 'expo-router';
import { useTranslation } from 'react-i18next';
import { MaterialIcon } from '@/foundation/ui/MaterialIcon';
import { usePouch } from '@/study/pouchQuery';
import { pouchFabBadge, pouchStudyOn } from '@/study/studyOrder';
import { mapDock } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { useAfterScan } from '../explore/useAfterScan';
import { OnDemandFab } from './OnDemandFab';

/** Opens the pouch, and shows how many items wait in it. Hidden while there are none. */
export function MapPouchFab({ bottom }: { bottom: number }) {
  const { t } = useTranslation();
  const router = useRouter();
  const pouch = useAfterScan(usePouch().data?.pouch ?? null);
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
