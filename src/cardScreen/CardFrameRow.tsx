import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { StudyStars } from '@/cards/StudyStars';
import type { StudyProgress } from '@/contract/card';
import { useGlossary } from '@/foundation/glossaryStore';
import { FitText } from '@/foundation/ui/FitText';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { eventScreen, fit, plateRow, radius, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { cardScreen } from '@/tokens/screens';
import { CardStateFade } from './CardStateFade';
import type { CardFrame, CardScreenState } from './cardFrame';

type Props = { state: CardScreenState; animate: boolean; onRetry: () => void };

/** The row under the poster: the card's era, and its study progress or number of copies. */
export const CardFrameRow = memo(function CardFrameRow({ state, animate, onRetry }: Props) {
  const { t } = useTranslation();
  const contentOf = (shown: CardScreenState) => {
    if (shown.kind === 'loading') return <RowSkeleton />;
    if (shown.kind === 'ready') {
      const { era, study, copies } = shown.frame;
      return (
        <View style={styles.row}>
          <FrameEraChip era={era} />
          {study ? <StudyChip progress={study} /> : <CopiesChip copies={copies} />}
        </View>
      );
    }
    return shown.gone ? null : (
      <KeyButton
        variant="secondary"
        label={t('collection.retry')}
        fitMinScale={fit.minScale.text}
        onPress={onRetry}
      />
    );
  };
  return (
    <View style={styles.slot}>
      <CardStateFade state={state} animate={animate}>
        {contentOf}
      </CardStateFade>
    </View>
  );
});

const RowSkeleton = () => (
  <View style={styles.row}>
    <View style={[styles.era, styles.blank]} />
    <View style={[styles.side, styles.blank]} />
  </View>
);

const FrameEraChip = memo(function FrameEraChip({ era }: { era: CardFrame['era'] }) {
  const { t } = useTranslation();
  const disc = era.known ? era.token.ink : colors.surfaceHigh;
  return (
    <Press
      label={t('card.screen.eraA11y', { era: era.name })}
      lightens
      style={[styles.chip, styles.era]}
      onPress={() => useGlossary.getState().open('epoch')}
    >
      <View style={[styles.disc, { backgroundColor: disc }]} />
      <View style={styles.eraText}>
        <Text style={[styles.eraName, !era.known && styles.unknown]} numberOfLines={1}>
          {era.name}
        </Text>
        <Text style={styles.eraUnit}>{t('card.screen.eraUnit')}</Text>
      </View>
    </Press>
  );
});

const CopiesChip = memo(function CopiesChip({ copies: count }: { copies: number }) {
  const { t } = useTranslation();
  return (
    <View accessible aria-label={t('card.screen.copiesA11y', { count })} style={styles.side}>
      <FitText style={styles.value} minScale={fit.minScale.chip}>
        {t('card.copies', { count })}
      </FitText>
      <FitText style={styles.unit} minScale={fit.minScale.chip}>
        {t('card.screen.copiesUnit', { count })}
      </FitText>
    </View>
  );
});

const StudyChip = memo(function StudyChip({ progress }: { progress: StudyProgress }) {
  const { t } = useTranslation();
  const height = lineHeight.counter * useFontScale();
  const { step, samples, need, ready } = progress;
  const state = () => {
    if (need === null) return t('study.card.chipDone');
    return ready ? t('study.card.chipReady') : t('study.count', { samples, need });
  };
  const label =
    need === null
      ? t('study.card.chipDoneA11y', { step })
      : t('study.card.chipA11y', { step, samples, need });
  return (
    <View accessible aria-label={label} style={styles.side}>
      <View style={[styles.stars, { height }]}>
        <StudyStars step={step} size="lg" />
      </View>
      <FitText style={styles.unit} minScale={fit.minScale.chip}>
        {state()}
      </FitText>
    </View>
  );
});

const { height, gap, xpWidth, padX } = plateRow;
const chip = { height, borderRadius: radius.md, backgroundColor: colors.surface };

const styles = StyleSheet.create({
  slot: { height, marginTop: eventScreen.attributionGap },
  row: { flexDirection: 'row', gap },
  chip: { flexDirection: 'row', alignItems: 'center', gap: space.sm, paddingHorizontal: padX },
  era: { ...chip, flex: 1 },
  disc: {
    width: cardScreen.eraDisc,
    height: cardScreen.eraDisc,
    borderRadius: cardScreen.eraDisc / 2,
  },
  eraText: { flex: 1 },
  eraName: { ...type.bodyStrong, color: colors.text },
  unknown: { color: colors.noDataInk },
  eraUnit: { ...type.tab, color: colors.textMuted },
  side: { ...chip, width: xpWidth, justifyContent: 'center', paddingHorizontal: space.xs },
  blank: { backgroundColor: colors.surfaceMuted },
  value: { ...type.counter, textAlign: 'center', color: colors.text },
  unit: { ...type.tab, textAlign: 'center', color: colors.textMuted },
  stars: { alignItems: 'center', justifyContent: 'center' },
});
