import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { Entrance } from '@/reveal/Entrance';
import type { RevealState } from '@/reveal/revealState';
import { ScanChargeGauge } from '@/scanner/ScanChargeGauge';
import { radius, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { findScreen } from '@/tokens/screens';
import { scanCharge } from '@/tokens/sweep';
import type { SummaryAlbumRow } from './albumRow';
import { FindAlbumChip } from './FindAlbumChip';
import { FindChipLabel } from './FindChipLabel';
import { type FindRowPlate, FindRowPlates } from './FindRowPlates';
import { FindStudyChip } from './FindStudyChip';
import type { FindCharge, FindChargeGauge } from './findCharge';
import type { FindStudyChipModel } from './studyChip';
import { useRevealedAt } from './useRevealedAt';

type Props = {
  state: RevealState;
  /** All times are in milliseconds after the row was mounted. */
  enterAtMs: number;
  /** When the chips animate the changes. */
  accentAtMs: number;
  plates?: readonly FindRowPlate[];
  /** Replaces the chip of album or study. */
  chip?: ReactNode;
  album?: SummaryAlbumRow | null;
  /** Takes precedence over `album`. */
  study?: FindStudyChipModel | null;
  /** The creature's name, for the screen reader label of the study chip. */
  studyName?: string;
  charge?: FindCharge | null;
  gainedXp?: number | null;
  /** Replaces the chip's own text. Without album and study, shown on its own. */
  label?: string | null;
};

const { inMs, rise } = reveal.summaryRows;
const noPlates: readonly FindRowPlate[] = [];

/** The row under a find: the change in album or study, the scan charge, and XP. */
export function FindRow(props: Props) {
  const { state, enterAtMs, accentAtMs, plates = noPlates, charge, gainedXp } = props;
  const hasXp = gainedXp != null && gainedXp > 0;
  const hasChip = props.chip ?? props.album ?? props.study ?? props.label;
  const isEmpty = !hasChip && !charge?.gauge && !hasXp && plates.length === 0;
  return (
    <View style={styles.slot}>
      <Entrance
        {...{ state, inMs, rise }}
        delayMs={enterAtMs}
        // An empty row only reserves space, so there is nothing to scroll to.
        seenAtMs={isEmpty ? null : enterAtMs}
        style={styles.cells}
      >
        <View style={styles.main}>{props.chip ?? <MainChip {...props} />}</View>
        {charge?.slot && (
          <View style={styles.charge}>
            {charge.gauge && (
              <FindChargeBlock gauge={charge.gauge} playAtMs={accentAtMs} state={state} />
            )}
          </View>
        )}
        <View style={styles.xp}>{hasXp && <FindXpChip gained={gainedXp} />}</View>
      </Entrance>
      <FindRowPlates plates={plates} state={state} />
    </View>
  );
}

function MainChip({ state, accentAtMs, album, study, studyName = '', label = null }: Props) {
  const timing = { state, accentAtMs, label };
  if (study) return <FindStudyChip {...timing} chip={study} name={studyName} />;
  if (album) return <FindAlbumChip {...timing} row={album} />;
  if (!label) return null;
  return (
    <View style={styles.label}>
      <FindChipLabel text={label} alone />
    </View>
  );
}

const { height, gap, xpWidth, padX } = findScreen.row;

type FindChargeBlockProps = { gauge: FindChargeGauge; playAtMs: number; state: RevealState };

/** Shows the scan charge before the scan, and animates it to the new value at `playAtMs`. */
function FindChargeBlock({ gauge, playAtMs, state }: FindChargeBlockProps) {
  const { lit, every, from, transition } = gauge;
  const plays = from !== null;
  const played = useRevealedAt(plays ? state : 'still', playAtMs);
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

function FindXpChip({ gained }: { gained: number }) {
  const { t } = useTranslation();
  const value = t('celebrate.find.xpValue', { count: gained });
  const unit = t('celebrate.find.xpUnit');
  return (
    <View accessible aria-label={`${value} ${unit}`} style={styles.chip}>
      <FitText style={styles.value}>{value}</FitText>
      <FitText style={styles.unit}>{unit}</FitText>
    </View>
  );
}

const styles = StyleSheet.create({
  slot: { height, marginTop: findScreen.attributionGap },
  cells: { flex: 1, flexDirection: 'row', gap },
  main: { flex: 1 },
  charge: { width: scanCharge.block.width },
  xp: { width: xpWidth },
  label: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: padX,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
  block: {
    width: scanCharge.block.width,
    height: findScreen.row.height,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.surface,
  },
  chip: {
    flex: 1,
    justifyContent: 'center',
    paddingHorizontal: space.sm,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
  value: { ...type.counter, color: colors.text, textAlign: 'center' },
  unit: { ...type.tab, color: colors.textMuted, textAlign: 'center' },
});
