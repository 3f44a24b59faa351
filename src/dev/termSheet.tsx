import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CardTypeBar } from '@/cards/CardTypeBar';
import { labelCardKind } from '@/cards/cardLabels';
import { TermLabel } from '@/cards/TermLabel';
import { type GlossaryTerm, useGlossary } from '@/foundation/glossaryStore';
import { Screen } from '@/foundation/ui/Screen';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { useSample } from './samples';

const terms: GlossaryTerm[] = [
  'epoch',
  'environment',
  'formation',
  'locality',
  'provenance',
  'resolved',
  'paleoPosition',
  'pointRefresh.lowTide',
];

const samples: (GlossaryTerm | '')[] = ['', 'confirmedFind', 'reconstruction', ...terms];

/** Every term that a screen may explain, as cards show them. */
export function TermSheet() {
  const { t } = useTranslation();
  const [term] = useSample(samples);
  useEffect(() => {
    if (term !== '') useGlossary.getState().open(term);
  }, [term]);
  return (
    <Screen>
      <ScrollView contentContainerStyle={styles.content}>
        {(['CONFIRMED', 'INFERRED'] as const).map((kind) => (
          <CardTypeBar key={kind} kind={kind} label={labelCardKind(t, kind)} source="PBDB" />
        ))}
        <View style={styles.terms}>
          {terms.map((term) => (
            <TermLabel
              key={term}
              label={t(`glossary.${term}.term`)}
              glossaryKey={term}
              textStyle={styles.term}
            />
          ))}
        </View>
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { paddingVertical: space.xl, gap: space.md },
  terms: { padding: space.lg, gap: space.xl },
  term: { ...type.micro, color: colors.textMuted },
});
