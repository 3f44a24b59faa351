import { usePathname } from 'expo-router';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTipBottom } from '@/coach/useTipBottom';
import { useAnnouncement } from '@/foundation/announce';
import { Text } from '@/foundation/ui/Text';
import { useToastFloorHeight } from '@/foundation/ui/toastFloor';
import { useNewbieChipRoom } from '@/guidance/useNewbieChipOnMap';
import { mapDockLayout, mapHudLayout } from '@/tokens/dock';
import { space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { appUpdate } from '@/tokens/screens';
import { useAppUpdate } from './appUpdateStore';
import { checkForUpdate } from './updateActions';

/** Checks once for a newer version, and shows the download's progress during the game. */
export function AppUpdateChecker() {
  const { t } = useTranslation();
  const phase = useAppUpdate((update) => update.phase);
  const percent = useAppUpdate((update) => update.percent);
  useEffect(() => void checkForUpdate(), []);

  const words = phase === 'verifying' ? 'appUpdate.verifying' : 'appUpdate.downloading';
  // Announced once per step, not for every percent.
  useAnnouncement(phase === 'idle' ? null : t(words, { percent: 0 }));
  const place = useFreePlace();
  if (phase === 'idle') return null;
  return (
    <View style={[styles.plate, place]}>
      <ActivityIndicator color={colors.text} />
      <Text style={styles.text} numberOfLines={1}>
        {t(words, { percent })}
      </Text>
    </View>
  );
}

/**
 * A position where nothing is covered: on the map below the head-up display, elsewhere above the
 * buttons and tabs.
 */
function useFreePlace() {
  const { top, bottom } = useSafeAreaInsets();
  const weekChip = useNewbieChipRoom();
  const floor = useToastFloorHeight();
  const tipBottom = useTipBottom(top);
  if (usePathname() === '/') {
    return { top: Math.max(mapHudLayout(top).belowRow2 + weekChip, tipBottom + space.sm) };
  }
  return { bottom: Math.max(mapDockLayout(bottom).attributionBottom, floor + space.sm) };
}

const styles = StyleSheet.create({
  plate: {
    position: 'absolute',
    left: space.lg,
    right: space.lg,
    zIndex: appUpdate.layer,
    elevation: appUpdate.layer,
    pointerEvents: 'none',
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.md,
    padding: space.md,
    borderRadius: appUpdate.radius,
    borderWidth: stroke.hair,
    borderColor: colors.border,
    backgroundColor: colors.surface,
  },
  text: { ...type.body, fontSize: appUpdate.fontSize, color: colors.text, flexShrink: 1 },
});
