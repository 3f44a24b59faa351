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
import { screenGutter, space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { type DevStudyCase, devStudyCase } from './cases/studyCases';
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

/** `studies`: has the crust come off by itself. */
function Study({ name, studies }: { name: DevStudyCase; studies?: boolean }) {
  const [{ cardId, source }] = useState(() => devStudyCase(name));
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
  study: () => <Study key="before" name="long" />,
  newStar: () => <Study key="star" name="long" studies />,
  lastStar: () => <Study key="last" name="step3" studies />,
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
