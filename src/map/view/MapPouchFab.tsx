import { useRouter } from 'expo-router';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { MaterialIcon } from '@/foundation/ui/MaterialIcon';
import { Text } from '@/foundation/ui/Text';
import { usePouch } from '@/study/pouchQuery';
import { pouchFabBadge, pouchStudyOn } from '@/study/studyOrder';
import { mapDock } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { homeCall } from '@/tokens/screens';
import { useAfterScan } from '../explore/useAfterScan';
import { OnDemandFab } from './OnDemandFab';

/** Leads to the pouch while something waits in it, and says how much. */
export function MapPouchFab({ bottom }: { bottom: number }) {
  const { t } = useTranslation();
  const router = useRouter();
  const pouch = useAfterScan(usePouch().data?.pouch ?? null);
  const { visible, stones, ready, label } = pouchFabBadge(pouch);
  const spoken =
    pouch && pouchStudyOn(pouch)
      ? t('study.pouch.fabA11y', { stones, ready })
      : t('home.tray.fabA11y', { count: stones, cap: pouch?.cap ?? 0 });
  return (
    <OnDemandFab
      left
      visible={visible}
      bottom={bottom}
      label={spoken}
      onPress={() => router.push('/pouch')}
    >
      <MaterialIcon name="sack" size={mapDock.icon} color={colors.text} />
      <View style={styles.badge}>
        <Text style={styles.count} fixed numberOfLines={1}>
          {label}
        </Text>
      </View>
    </OnDemandFab>
  );
}

const { badge, badgeInset } = homeCall.pouchFab;

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: badgeInset - badge / 2,
    right: badgeInset - badge / 2,
    width: badge,
    height: badge,
    borderRadius: badge / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.text,
  },
  count: { ...type.micro, color: colors.bg, fontVariant: ['tabular-nums'] },
});
