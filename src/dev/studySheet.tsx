import { type ReactNode, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import { AssemblyParts } from '@/card/AssemblyParts';
import { CardPlate } from '@/card/CardPlate';
import { CardStudyPlate } from '@/card/CardStudyPlate';
import { AssembliesScreen } from '@/collection/assemblies/AssembliesScreen';
import { WhileAwayHost } from '@/collection/whileAway/WhileAwayHost';
import type { Assembly } from '@/contract/card';
import { StudyScreen } from '@/pouch/study/StudyScreen';
import type { StudySource } from '@/pouch/study/studySource';
import { studyKnownOf } from '@/study/studyRules';
import { screenGutter, space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { useSample } from './samples';
import { begunCreatures, studies, studyStates } from './studySamples';

/** The screen as the server's answer makes it. */
function Assemblies({ items }: { items: Assembly[] }) {
  useState(() => {
    for (const lang of ['en', 'ru']) {
      queryClient.setQueryData(['assemblies', lang], { total: items.length, items });
    }
  });
  return <AssembliesScreen />;
}

const find = (id: string) => studies.find(({ stack }) => stack.cardId === id);

const source: StudySource = {
  lookup: (cardId) => {
    const stack = find(cardId)?.stack;
    const known = stack ? studyKnownOf(stack) : null;
    return known ? { status: 'ok', known } : { status: 'loading' };
  },
  run: async (cardId) => {
    const answer = find(cardId)?.answer;
    if (!answer) throw new Error('No network');
    return answer;
  },
  reload: () => {},
};

/** `studies`: has the crust come off by itself. */
function Study({ cardId, studies }: { cardId: string; studies?: boolean }) {
  useEffect(() => {
    if (studies) document.querySelector<HTMLElement>('[role="button"]')?.click();
  }, [studies]);
  return <StudyScreen cardId={cardId} from="pouch" source={source} />;
}

const Plates = ({ children }: { children: ReactNode }) => (
  <ScrollView style={styles.screen}>
    <View style={styles.plates}>{children}</View>
  </ScrollView>
);

const plate = (state: string) => () => (
  <Plates>
    <CardStudyPlate cardId={state} progress={studyStates[state]!} />
  </Plates>
);

const samples: Record<string, () => ReactNode> = {
  assemblies: () => <Assemblies key="some" items={begunCreatures} />,
  noAssemblies: () => <Assemblies key="none" items={[]} />,
  study: () => <Study key="before" cardId="rafinesquina" />,
  newStar: () => <Study key="star" cardId="rafinesquina" studies />,
  lastStar: () => <Study key="last" cardId="calymene" studies />,
  whileAway: () => <WhileAwayHost cardIds={['one', 'other']} onDone={() => {}} />,
  parts: () => (
    <Plates>
      {begunCreatures.map(({ cardKey, parts }) => (
        <CardPlate key={cardKey} title={cardKey}>
          <AssemblyParts parts={parts} />
        </CardPlate>
      ))}
    </Plates>
  ),
  ...Object.fromEntries(Object.keys(studyStates).map((state) => [state, plate(state)])),
};
const names = Object.keys(samples);

/** What study tells and what rare creatures still lack: `?sample=ready`. */
export function StudySheet() {
  const [shown] = useSample(names);
  return <QueryProvider>{samples[shown]?.()}</QueryProvider>;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.bg },
  plates: { gap: space.md, padding: screenGutter },
});
