import { useIsFocused } from 'expo-router';
import { memo, useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useScannerState } from '@/api/stores/scannerStore';
import { useMapPrompt } from '@/coach/mapPromptQueueStore';
import { deviceLookColors } from '@/foundation/lookColors';
import { Press } from '@/foundation/ui/Press';
import { ScanChargeGauge, scanChargeA11yLabel } from '@/scanner/ScanChargeGauge';
import { useShownScanCharge } from '@/scanner/useShownScanCharge';
import { MAP_HUD_CHARGE_LEFT } from '@/tokens/dock';
import { mapHud, mapHudHeight, radius } from '@/tokens/layout';
import { colors, depth } from '@/tokens/palette';
import { scanCharge } from '@/tokens/sweep';
import { useFrozen } from '../explore/useFrozenDuringScan';
import { markFifthScanCoachShown, useFifthScanCoach } from './fifthScanCoachStore';
import { HudPlate } from './HudPlate';
import { openHudHint, toggleHudHint, useHudHint } from './hudHintStore';

type Props = {
  top: number;
  /** Top of the explanation that a tap opens. */
  hintTop: number;
  hold: boolean;
};

/** The scan charge: the number of scans until the fifth scan. A tap explains it. */
export const MapChargeBlock = memo(function MapChargeBlock(props: Props) {
  const { top, hintTop, hold } = props;
  const { t } = useTranslation();
  const charge = useFrozen(useShownScanCharge(), hold);
  const scanner = useFrozen(useScannerState(), hold);
  const open = useHudHint((hints) => hints.open === 'charge');
  const focused = useIsFocused();
  if (charge.status === 'off') return null;

  if (charge.status === 'loading' || !scanner) {
    return (
      <View style={[styles.place, styles.block, styles.loading, { top }]}>
        <ScanChargeGauge lit={0} every={usualCycle} tone="loading" accessible={false} />
      </View>
    );
  }
  const { lit, every } = charge;
  const { body, frame } = deviceLookColors(scanner.deviceLook);
  const face = { backgroundColor: body.face, borderColor: frame.rim };
  return (
    <>
      <View style={[styles.place, { top }]}>
        <Press
          label={scanChargeA11yLabel(t, lit, every)}
          accessibilityHint={t('fifthScan.hintFirst')}
          aria-expanded={open}
          drawnWidth={scanCharge.block.width}
          onPress={() => toggleHudHint('charge')}
        >
          <View style={[styles.block, face]}>
            <ScanChargeGauge
              lit={lit}
              every={every}
              tone="body"
              ink={body.ink}
              transition="ignite"
              breathe={focused}
              accessible={false}
            />
          </View>
        </Press>
      </View>
      <HudPlate hint="charge" top={hintTop} title={t('fifthScan.hintFirst')} />
      {lit > 0 && <Coach />}
    </>
  );
});

/** Used until the server has sent the length of the cycle. */
const usualCycle = 5;

/** Explains the scan charge automatically when its first segment is lit, once the map is free. */
function Coach() {
  const shown = useFifthScanCoach((coach) => coach.shown);
  const hasTurn = useMapPrompt('charge', !shown);
  useEffect(() => {
    if (!hasTurn) return;
    openHudHint('charge');
    markFifthScanCoachShown();
  }, [hasTurn]);
  return null;
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: MAP_HUD_CHARGE_LEFT },
  block: {
    width: scanCharge.block.width,
    height: mapHudHeight,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    borderWidth: mapHud.level.ring,
    boxShadow: depth.raised,
  },
  loading: { backgroundColor: colors.surfaceMuted, borderColor: colors.surfaceMuted },
});
