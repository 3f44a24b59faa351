import { useIsFocused } from 'expo-router';
import { memo, useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet } from 'react-native';
import { consumeNewbieLegacy, useNewbieLegacyPending } from '@/api/stores/newbieWeekStore';
import { soundUiTick } from '@/foundation/sounds';
import { useToastStore } from '@/foundation/toastStore';
import { useFadeOn } from '@/foundation/ui/useFadeOn';
import { NewbieWeekSheet } from '@/guidance/NewbieWeekSheet';
import { useNewbieChipOnMap } from '@/guidance/useNewbieChipOnMap';
import { useShownNewbieFill, useShownNewbieWeek } from '@/guidance/useShownNewbieWeek';
import { screenGutter } from '@/tokens/layout';
import { useHudHint } from './hudHintStore';
import { closeHudSheet, openHudSheet, useHudSheet } from './hudSheetStore';
import { NewbieWeekChip } from './NewbieWeekChip';

type Props = { top: number; hold: boolean };

/** The newbie week, below the second row. A tap shows the gifts of its days. */
export const MapNewbieWeek = memo(function MapNewbieWeek({ top, hold }: Props) {
  const { t } = useTranslation();
  const week = useShownNewbieWeek();
  const isOnMap = useNewbieChipOnMap();
  const fill = useShownNewbieFill();
  const covered = useHudHint(({ open }) => open !== null);
  const opacity = useFadeOn(!covered);
  const inView = useIsFocused();
  const seesMap = inView && !hold;
  const isOpen = useHudSheet(({ open }) => open === 'week');

  const hasLegacy = useNewbieLegacyPending();
  useEffect(() => {
    if (!hasLegacy || !seesMap) return;
    useToastStore.getState().show(t('newbieWeek.legacyGranted'));
    consumeNewbieLegacy();
  }, [hasLegacy, seesMap, t]);

  if (!week) return null;
  return (
    <>
      {isOnMap && (
        <Animated.View
          aria-hidden={covered}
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
      )}
      <NewbieWeekSheet visible={isOpen} week={week} onClose={closeHudSheet} />
    </>
  );
});

const styles = StyleSheet.create({
  place: { position: 'absolute', left: screenGutter, pointerEvents: 'box-none' },
  covered: { pointerEvents: 'none' },
});
