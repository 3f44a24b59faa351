import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { draggableStyle } from '@/foundation/ui/draggableStyle';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { radius, screenGutter, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import type { SweepScene } from './useScanSweep';

type Props = {
  scene: SweepScene;
  top: number;
  left: number;
  canAlwaysFinish: boolean;
  /** Touch handlers that make a horizontal stroke across the buttons count as a sweep. */
  touches: ViewProps;
};

/** Buttons to complete the sweep automatically, or to repeat the sweep of a known layer. */
export function SweepOffers(props: Props) {
  const { scene, top, left, canAlwaysFinish, touches } = props;
  const { t } = useTranslation();
  const { state, offersFinish, skip, resweep } = scene;
  const { canResweep } = state.sweep;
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

type ScanSweepOfferProps = {
  label: string;
  note: string | null;
  /**
   * Another button beside this one leaves no space for the note. Screen readers still announce it.
   */
  half: boolean;
  onPress: () => void;
};

/** An unobtrusive button in the slot of the name, while there is no name. */
const ScanSweepOffer = memo(function ScanSweepOffer(props: ScanSweepOfferProps) {
  const { label, note, half, onPress } = props;
  return (
    <Press
      instant
      label={label}
      accessibilityHint={note ?? undefined}
      onPress={onPress}
      lightens
      style={[styles.key, half && styles.half]}
    >
      <Text numberOfLines={half ? 3 : 1} maxFontScale={1} style={styles.label}>
        {label}
      </Text>
      {note !== null && !half && (
        <Text numberOfLines={2} maxFontScale={1} style={styles.note}>
          {note}
        </Text>
      )}
    </Press>
  );
});

const styles = StyleSheet.create({
  offers: {
    position: 'absolute',
    right: screenGutter,
    alignItems: 'center',
  },
  both: { flexDirection: 'row', alignItems: 'stretch', gap: space.sm },
  key: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space.md,
    paddingVertical: space.xs,
    borderRadius: radius.md,
    backgroundColor: colors.surfaceMuted,
  },
  half: { flex: 1 },
  label: { ...type.bodyStrong, color: colors.textBody, textAlign: 'center' },
  note: { ...type.attribution, color: colors.textDim, textAlign: 'center' },
});
