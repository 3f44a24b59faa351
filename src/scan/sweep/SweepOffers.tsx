import { useTranslation } from 'react-i18next';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { noTouchScroll } from '@/foundation/ui/noTouchScroll';
import { screenGutter, space } from '@/tokens/layout';
import { ScanSweepOffer } from './ScanSweepOffer';
import type { SweepScene } from './useScanSweep';

type Props = {
  scene: SweepScene;
  top: number;
  left: number;
  /** The player has a switch that always lets the instrument finish. */
  canAlwaysFinish: boolean;
  /** The coach stands below: there is room for one key. */
  coached: boolean;
  /** A finger that strokes over the keys sweeps. */
  touches: ViewProps;
};

/** Ways to get on without sweeping, and to see a known layer once more. */
export function SweepOffers(props: Props) {
  const { scene, top, left, canAlwaysFinish, coached, touches } = props;
  const { t } = useTranslation();
  const { state, offersFinish, skip, resweep } = scene;
  const canResweep = state.sweep.canResweep && !(coached && offersFinish);
  if (state.act === 'done' || state.skipped || !(offersFinish || canResweep)) return null;
  // One under the other they would reach over the candidates below.
  const both = offersFinish && canResweep;
  return (
    <View {...touches} style={[styles.offers, both && styles.both, noTouchScroll, { top, left }]}>
      {offersFinish && (
        <ScanSweepOffer
          label={t('scan.sweep.finish')}
          note={canAlwaysFinish ? t('scan.sweep.finishNote') : null}
          half={both}
          onPress={skip}
        />
      )}
      {canResweep && (
        <ScanSweepOffer
          label={t('scan.sweep.replay')}
          note={t('scan.sweep.replayNote')}
          half={both}
          onPress={resweep}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  offers: {
    position: 'absolute',
    right: screenGutter,
    alignItems: 'center',
  },
  both: { flexDirection: 'row', alignItems: 'stretch', gap: space.sm },
});
