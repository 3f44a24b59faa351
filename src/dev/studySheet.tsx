import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import { AssemblyParts } from '@/card/AssemblyParts';
import { CardPlate } from '@/card/CardPlate';
import { CardStudyPlate } from '@/card/CardStudyPlate';
import { AssembliesScreen } from '@/collection/assemblies/AssembliesScreen';
import type { Assembly } from '@/contract/card';
import { screenGutter, space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { useSample } from './samples';
import { begunCreatures, studyStates } from './studySamples';

/** The screen as the server's answer makes it. */
function Assemblies({ items }: { items: Assembly[] }) {
  useState(() => {
    for (const lang of ['en', 'ru']) {
      queryClient.setQueryData(['assemblies', lang], { total: items.length, items });
    }
  });
  return <AssembliesScreen />;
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
