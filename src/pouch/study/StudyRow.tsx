import { memo, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { StudyStrip } from '@/cards/StudyStrip';
import type { StudyAnswer } from '@/contract/pouch';
import { STUDY_TOP_STEP } from '@/contract/studyTopStep';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { FitText } from '@/foundation/ui/FitText';
import { Icon } from '@/foundation/ui/Icon';
import { animateTo, easeOut, fadeTo, play } from '@/foundation/ui/motion';
import { Text } from '@/foundation/ui/Text';
import { Entrance } from '@/reveal/Entrance';
import { revealStateOf } from '@/reveal/revealState';
import { FactWords } from '@/study/FactWords';
import { ResultRow, resultChip } from '@/study/StoneRow';
import {
  STUDY_CELLS_AT_MS,
  STUDY_PULSE_AT_MS,
  STUDY_STAR_MS,
  type StudyKnown,
  studyFactHeight,
} from '@/study/studyRules';
import { useLiveReveal } from '@/study/useCrustRequest';
import { duration, plateRow } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { study } from '@/tokens/screens';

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
  const row = result && {
    state: revealStateOf(times),
    enterAtMs: study.scene.factDelayMs,
    accentAtMs: STUDY_CELLS_AT_MS,
    gainedXp: result.xp?.gained,
  };
  return (
    <ResultRow row={row}>
      {known && <StarChip {...{ known, result, pulse }} plays={times.live} />}
    </ResultRow>
  );
});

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

type StudyStripRevealProps = {
  /** Samples before the study, and the number that the star costs. */
  known: { samples: number; need: number };
  result: Pick<StudyAnswer, 'step' | 'study'>;
  /** Whether the star pulses once more after it has landed. */
  pulse: boolean;
};

const { star, gap } = study.star.md;
const { starFrom } = study.scene;

/** Animates the new star, and removes the samples that it cost. */
function StudyStripReveal({ known, result, pulse }: StudyStripRevealProps) {
  const still = useReduceMotion();
  const [shine] = useState(() => new Animated.Value(0));
  const [cells] = useState(() => new Animated.Value(0));
  const [swell] = useState(() => new Animated.Value(0));
  const [pulses] = useState(pulse && !still);

  useEffect(() => {
    const run = Animated.parallel([
      fadeTo(shine, 1, STUDY_STAR_MS, easeOut),
      fadeTo(cells, 1, { delay: STUDY_CELLS_AT_MS, dur: reveal.counterTick.ms }),
      ...(pulses ? [animateTo(swell, { delay: STUDY_PULSE_AT_MS, dur: STUDY_STAR_MS })] : []),
    ]);
    return play(run);
  }, [shine, cells, swell, pulses]);

  const before = Math.max(1, result.step - 1);
  const scale = Animated.multiply(
    shine.interpolate({ inputRange: [0, 1], outputRange: [starFrom, 1] }),
    swell.interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, starFrom, 1] }),
  );
  return (
    <View style={styles.reveal}>
      <Animated.View style={{ opacity: Animated.subtract(1, cells) }}>
        <StudyStrip {...known} step={before} />
      </Animated.View>
      <Animated.View style={[StyleSheet.absoluteFill, { opacity: cells }]}>
        <StudyStrip step={before} {...result.study} />
      </Animated.View>
      <Animated.View
        style={[
          styles.star,
          {
            left: (result.step - 1) * (star + gap),
            opacity: shine,
            transform: [{ scale: still ? 1 : scale }],
          },
        ]}
      >
        <Icon name="star" size={star} color={colors.text} />
      </Animated.View>
    </View>
  );
}

type StudyFactLinesProps = {
  text: string;
  /** The source of the fact. */
  source: string | null;
  /** There is no fact to show. */
  muted: boolean;
  live: boolean;
  /** The font scale. */
  s: number;
  /** Set only if there is a shorter text. */
  onOverflow?: () => void;
};

const { factDelayMs, factRise } = study.scene;

/** The fact that the new star reveals. */
export const StudyFactLines = memo(function StudyFactLines(props: StudyFactLinesProps) {
  const { text, source, muted, live, s, onOverflow } = props;
  return (
    <Entrance
      state={useLiveReveal(live)}
      delayMs={factDelayMs}
      inMs={duration.base}
      rise={factRise}
      style={styles.block}
    >
      <View style={{ height: studyFactHeight(s) }}>
        <FactWords text={text} style={muted ? styles.none : styles.fact} onOverflow={onOverflow} />
      </View>
      {source !== null && <FitText style={styles.source}>{source}</FitText>}
    </Entrance>
  );
});

const centred = { textAlign: 'center' as const };

const styles = StyleSheet.create({
  chip: {
    ...resultChip,
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    right: plateRow.xpWidth + plateRow.gap,
  },
  name: { ...type.tag, color: colors.text },
  reveal: { height: star },
  star: { position: 'absolute', pointerEvents: 'none' },
  block: { flex: 1, justifyContent: 'space-between' },
  fact: { ...centred, color: colors.text },
  none: { ...centred, color: colors.textMuted },
  source: { ...type.caption, ...centred, color: colors.textDim },
});
