import { useTranslation } from 'react-i18next';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { draggableStyle } from '@/foundation/ui/draggableStyle';
import { screenGutter, space } from '@/tokens/layout';
import { ScanSweepOffer } from './ScanSweepOffer';
import type { SweepScene } from './useScanSweep';

type Props = {
  scene: SweepScene;
  top: number;
  left: number;
  canAlwaysFinish: boolean;
  /** The demonstration is shown below, so there is space for only one button. */
  coached: boolean;
  /** Touch handlers that make a horizontal stroke across the buttons count as a sweep. */
  touches: ViewProps;
};

/** Buttons to complete the sweep automatically, or to repeat the sweep of a known layer. */
export function SweepOffers(props: Props) {
  const { scene, top, left, canAlwaysFinish, coached, touches } = props;
  const { t } = useTranslation();
  const { state, offersFinish, skip, resweep } = scene;
  const canResweep = state.sweep.canResweep && !(coached && offersFinish);
  if (state.act === 'done' || state.skipped || !(offersFinish || canResweep)) return null;
  // Side by side, because two rows would cover the candidates below.
  const both = offersFinish && canResweep;
  return (
    <View {...touches} style={[styles.offers, both && styles.both, draggableStyle, { top, left }]}>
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
