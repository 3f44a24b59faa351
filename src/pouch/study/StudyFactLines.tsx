import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import type { StudyFact } from '@/contract/card';
import { FitText } from '@/foundation/ui/FitText';
import { useEntrance } from '@/reveal/useEntrance';
import { FactWords, useFactLine } from '@/study/FactWords';
import { studyFactHeight } from '@/study/studyRules';
import { useLiveReveal } from '@/study/useLiveReveal';
import { duration, fit } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { study } from '@/tokens/screens';

type Props = {
  fact: StudyFact;
  live: boolean;
  /** The text size. */
  s: number;
};

const { factDelayMs: delayMs, factRise: rise } = study.scene;

/** What the new star tells of the creature, and where that is known from. */
export const StudyFactLines = memo(function StudyFactLines({ fact, live, s }: Props) {
  const { t } = useTranslation();
  const { text, sourced, none, onOverflow } = useFactLine(fact);
  const entrance = useEntrance(useLiveReveal(live), { delayMs, inMs: duration.base, rise });
  return (
    <Animated.View style={[styles.block, entrance]}>
      <View style={{ height: studyFactHeight(s) }}>
        <FactWords text={text} style={none ? styles.none : styles.fact} onOverflow={onOverflow} />
      </View>
      {sourced && (
        <FitText
          style={styles.source}
          minScale={fit.minScale.text}
          maxFontScale={study.maxFontScale}
        >
          {t('study.source')}
        </FitText>
      )}
    </Animated.View>
  );
});

const centred = { textAlign: 'center' as const };

const styles = StyleSheet.create({
  block: { flex: 1, justifyContent: 'space-between' },
  fact: { ...centred, color: colors.text },
  none: { ...centred, color: colors.textMuted },
  source: { ...type.caption, ...centred, color: colors.textDim },
});
