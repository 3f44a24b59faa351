import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { StudyStrip } from '@/cards/StudyStrip';
import type { StudyAnswer } from '@/contract/pouch';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { Icon } from '@/foundation/ui/Icon';
import { animateTo, easeOut, fadeTo } from '@/foundation/ui/motion';
import { STUDY_CELLS_AT_MS, STUDY_PULSE_AT_MS, STUDY_STAR_MS } from '@/study/studyRules';
import { colors } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { study } from '@/tokens/screens';

type Props = {
  /** Samples before the study, and the number that the star costs. */
  known: { samples: number; need: number };
  result: Pick<StudyAnswer, 'step' | 'study'>;
  /** Whether the star pulses once more after it has landed. */
  pulse: boolean;
};

const { star, gap } = study.star.md;
const { starFrom } = study.scene;

/** Animates the new star, and removes the samples that it cost. */
export function StudyStripReveal({ known, result, pulse }: Props) {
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
    run.start();
    return () => run.stop();
  }, [shine, cells, swell, pulses]);

  const before = Math.max(1, result.step - 1);
  const scale = Animated.multiply(
    shine.interpolate({ inputRange: [0, 1], outputRange: [starFrom, 1] }),
    swell.interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, starFrom, 1] }),
  );
  return (
    <View style={styles.row}>
      <Animated.View style={{ opacity: Animated.subtract(1, cells) }}>
        <StudyStrip step={before} {...known} />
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

const styles = StyleSheet.create({
  row: { height: star },
  star: { position: 'absolute', pointerEvents: 'none' },
});
