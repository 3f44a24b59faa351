import { router } from 'expo-router';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { StudyStars } from '@/cards/StudyStars';
import type { StudyProgress } from '@/contract/card';
import { FitText } from '@/foundation/ui/FitText';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { FactWords, useFactLine } from '@/study/FactWords';
import { studyBlockHeight } from '@/study/studyRules';
import { fit, keySlot, radius } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { study } from '@/tokens/screens';
import { CardPlate } from './CardPlate';

type Props = { cardId: string; progress: StudyProgress };

const { fact } = study;

/** The facts learned by studying a creature's samples, and those still locked. */
export const CardStudyPlate = memo(function CardStudyPlate({ cardId, progress }: Props) {
  const { t } = useTranslation();
  // Fixed, so that the button below does not move when a fact is revealed.
  const height = 2 * fact.pad + studyBlockHeight(useFontScale());
  return (
    <CardPlate title={t('study.card.title')}>
      <FactCell factStep={2} progress={progress} height={height} />
      <FactCell factStep={3} progress={progress} height={height} />
      <View style={styles.keySlot}>
        <StudyKey cardId={cardId} progress={progress} />
      </View>
    </CardPlate>
  );
});

type FactCellProps = { factStep: 2 | 3; progress: StudyProgress; height: number };

function FactCell({ factStep, progress, height }: FactCellProps) {
  return progress.step >= factStep ? (
    <OpenCell factStep={factStep} progress={progress} height={height} />
  ) : (
    <LockedCell factStep={factStep} progress={progress} height={height} />
  );
}

function OpenCell({ factStep, progress, height }: FactCellProps) {
  const { t } = useTranslation();
  const unlocked = progress.facts?.find(({ step }) => step === factStep);
  const { text, sourced, onOverflow } = useFactLine(unlocked);
  const source = sourced ? t('study.source') : null;
  return (
    <View
      accessible
      aria-label={source ? `${text}, ${source}` : text}
      style={[styles.cell, styles.open, { height }]}
    >
      <FactWords text={text} style={sourced ? styles.fact : styles.muted} onOverflow={onOverflow} />
      {source && <FitText style={styles.source}>{source}</FitText>}
    </View>
  );
}

function LockedCell({ factStep, progress, height }: FactCellProps) {
  const { t } = useTranslation();
  const { step, samples, need, ready } = progress;
  const missing = Math.max(1, (need ?? 0) - samples);
  const next = ready
    ? t('study.card.locked.ready')
    : t('study.card.locked.need', { count: missing });
  return (
    <View accessible style={[styles.cell, styles.locked, { height }]}>
      <StudyStars step={factStep} color={colors.textMuted} />
      <Text style={styles.lockedLine}>
        {factStep === step + 1 ? next : t('study.card.locked.later')}
      </Text>
    </View>
  );
}

function StudyKey({ cardId, progress: { need, ready } }: Props) {
  const { t } = useTranslation();
  if (need === null) {
    return <FitText style={styles.done}>{t('study.card.done')}</FitText>;
  }
  if (ready) {
    const open = () =>
      router.navigate({ pathname: '/study/[cardId]', params: { cardId, from: 'card' } });
    return <KeyButton label={t('study.action')} fitMinScale={fit.minScale.text} onPress={open} />;
  }
  return <Text style={styles.hint}>{t('study.card.hint')}</Text>;
}

const centred = { textAlign: 'center' as const };

const styles = StyleSheet.create({
  cell: { padding: fact.pad, borderRadius: radius.md },
  open: { justifyContent: 'space-between', backgroundColor: colors.surfaceMuted },
  fact: { color: colors.text },
  muted: { color: colors.textMuted },
  source: { ...type.caption, color: colors.textDim },
  locked: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: fact.gap,
    backgroundColor: colors.bg,
  },
  lockedLine: { ...type.body, flex: 1, color: colors.textMuted },
  keySlot: { height: keySlot, justifyContent: 'center' },
  done: { ...type.bodyStrong, ...centred, color: colors.text },
  hint: { ...type.caption, ...centred, color: colors.textMuted },
});
