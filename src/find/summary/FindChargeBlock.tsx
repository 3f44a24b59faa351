import { StyleSheet, View } from 'react-native';
import type { RevealState } from '@/reveal/revealState';
import { ScanChargeGauge } from '@/scanner/ScanChargeGauge';
import { radius } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { findScreen } from '@/tokens/screens';
import { scanCharge } from '@/tokens/sweep';
import type { FindChargeGauge } from './findCharge';
import { useMoment } from './useMoment';

type Props = { gauge: FindChargeGauge; playAtMs: number; state: RevealState };

/** Shows the scan charge before the scan, and animates it to the new value at `playAtMs`. */
export function FindChargeBlock({ gauge, playAtMs, state }: Props) {
  const { lit, every, from, transition } = gauge;
  const plays = from !== null;
  const played = useMoment(plays ? state : 'still', playAtMs);
  return (
    <View style={styles.block}>
      <ScanChargeGauge
        lit={played ? lit : (from ?? lit)}
        every={every}
        tone="plain"
        breathe={false}
        transition={plays && state === 'playing' ? transition : 'snap'}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  block: {
    width: scanCharge.block.width,
    height: findScreen.row.height,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.surface,
  },
});
