import { type ReactElement, useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CardTypeBar } from '@/cards/CardTypeBar';
import { labelCardKind } from '@/cards/cardLabels';
import { TermLabel } from '@/cards/TermLabel';
import { type GlossaryTerm, useGlossary } from '@/foundation/glossaryStore';
import { Screen } from '@/foundation/ui/Screen';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

const labelled: GlossaryTerm[] = [
  'epoch',
  'environment',
  'formation',
  'locality',
  'provenance',
  'resolved',
  'paleoPosition',
  'pointRefresh.lowTide',
];

function Terms({ explained }: { explained?: GlossaryTerm }) {
  const { t } = useTranslation();
  // A screen closes the open term when it is focused, so open this one after that.
  const host = useGlossary(({ hosts }) => hosts.at(-1));
  useEffect(() => {
    if (explained && host) useGlossary.getState().open(explained);
  }, [explained, host]);
  return (
    <Screen>
      <ScrollView contentContainerStyle={styles.content}>
        {(['CONFIRMED', 'INFERRED'] as const).map((kind) => (
          <CardTypeBar key={kind} kind={kind} label={labelCardKind(t, kind)} source="PBDB" />
        ))}
        <View style={styles.terms}>
          {labelled.map((term) => (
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

/** Every term that has an explanation, as on cards. */
export const terms: Record<string, ReactElement> = {
  all: <Terms />,
  ...Object.fromEntries(
    (['confirmedFind', 'reconstruction', ...labelled] as const).map((term) => [
      term,
      <Terms key={term} explained={term} />,
    ]),
  ),
};

const styles = StyleSheet.create({
  content: { paddingVertical: space.xl, gap: space.md },
  terms: { padding: space.lg, gap: space.xl },
  term: { ...type.micro, color: colors.textMuted },
});
