import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet } from 'react-native';
import { consumeNewbieLegacy, useNewbieLegacyPending } from '@/api/stores/newbieWeekStore';
import { soundUiTick } from '@/foundation/sounds';
import { useToastStore } from '@/foundation/toastStore';
import { silent } from '@/foundation/ui/silent';
import { useFadeOn } from '@/foundation/ui/useFadeOn';
import { useNewbieChipOnMap } from '@/guidance/useNewbieChipOnMap';
import { useShownNewbieFill, useShownNewbieWeek } from '@/guidance/useShownNewbieWeek';
import { screenGutter } from '@/tokens/layout';
import { isScanning, useScanRun } from '../explore/scanRunStore';
import { useHudHint } from './hudHintStore';
import { openHudSheet } from './hudSheetStore';
import { NewbieWeekChip } from './NewbieWeekChip';

/** The first week, under the second row. A tap tells what its days bring. */
export function MapNewbieWeek({ top }: { top: number }) {
  const { t } = useTranslation();
  const week = useShownNewbieWeek();
  const isOnMap = useNewbieChipOnMap();
  const fill = useShownNewbieFill();
  const covered = useHudHint(({ open }) => open !== null);
  const opacity = useFadeOn(!covered);
  const inView = useIsFocused();
  const scanning = useScanRun(isScanning);
  const seesMap = inView && !scanning;

  const hasLegacy = useNewbieLegacyPending();
  useEffect(() => {
    if (!hasLegacy || !seesMap) return;
    useToastStore.getState().show(t('newbieWeek.legacyGranted'));
    consumeNewbieLegacy();
  }, [hasLegacy, seesMap, t]);

  if (!week || !isOnMap) return null;
  return (
    <Animated.View
      {...(covered && silent)}
      style={[styles.place, { top, opacity }, covered && styles.covered]}
    >
      <NewbieWeekChip
        week={week}
        fillCell={fill.cell}
        play={seesMap}
        onFillDone={fill.consume}
        onPress={() => {
          soundUiTick();
          openHudSheet('week');
        }}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: screenGutter, pointerEvents: 'box-none' },
  covered: { pointerEvents: 'none' },
});
