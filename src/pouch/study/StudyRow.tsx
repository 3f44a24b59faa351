import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { StudyStrip } from '@/cards/StudyStrip';
import type { StudyAnswer } from '@/contract/pouch';
import { STUDY_TOP_STEP } from '@/contract/studyTopStep';
import { FindRow } from '@/find/summary/FindRow';
import { Text } from '@/foundation/ui/Text';
import { revealStateOf } from '@/reveal/revealState';
import { STUDY_CELLS_AT_MS, type StudyKnown } from '@/study/studyRules';
import { eventScreen, plateRow, radius } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { homeCall, study } from '@/tokens/screens';
import { StudyStripReveal } from './StudyStripReveal';

type Props = {
  known: StudyKnown | null;
  /** Null until the result may be shown. */
  result: StudyAnswer | null;
  live: boolean;
  finished: boolean;
  /** Set for the last star. */
  pulse: boolean;
};

/** Shown below the fact: the creature's stars, and the experience gained. */
export const StudyRow = memo(function StudyRow({ known, result, pulse, ...times }: Props) {
  const state = revealStateOf(times);
  return (
    <View style={styles.slot}>
      {result && (
        <View style={styles.row}>
          <FindRow
            state={state}
            enterAtMs={study.scene.factDelayMs}
            accentAtMs={STUDY_CELLS_AT_MS}
            plates={noPlates}
            gainedXp={result.xp?.gained}
          />
        </View>
      )}
      {known && <StarChip {...{ known, result, pulse }} plays={times.live} />}
    </View>
  );
});

const noPlates = [] as const;

type ChipProps = Pick<Props, 'result' | 'pulse'> & { known: StudyKnown; plays: boolean };

/** The creature's name and stars, before and after the new star appears. */
function StarChip({ known, result, pulse, plays }: ChipProps) {
  const { t } = useTranslation();
  const { name } = known;
  const { samples, need } = result?.study ?? known;
  const step = result?.step ?? known.step;
  const whole = step >= STUDY_TOP_STEP || need === null;
  return (
    <View
      accessible
      aria-label={
        whole
          ? `${name}. ${t('study.find.chip.full')}`
          : t('study.find.chip.a11y', { name, samples, need })
      }
      style={styles.chip}
    >
      <Text style={styles.name} numberOfLines={1}>
        {name}
      </Text>
      {result && plays ? (
        <StudyStripReveal known={known} result={result} pulse={pulse} />
      ) : (
        <StudyStrip step={step} samples={samples} need={need} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  slot: { height: plateRow.height, marginTop: homeCall.stone.nameGap },
  // Removes the default gap, which only the image credit of a poster needs.
  row: { marginTop: -eventScreen.attributionGap },
  chip: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    right: plateRow.xpWidth + plateRow.gap,
    justifyContent: 'center',
    gap: plateRow.lineGap,
    paddingHorizontal: plateRow.padX,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
  name: { ...type.tag, color: colors.text },
});
