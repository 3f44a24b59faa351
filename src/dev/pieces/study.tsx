import type { ReactElement, ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AssemblyParts } from '@/cardScreen/AssemblyParts';
import { CardPlate } from '@/cardScreen/CardPlate';
import { CardStudyPlate } from '@/cardScreen/CardStudyPlate';
import { AssembliesScreen } from '@/collection/assemblies/AssembliesScreen';
import { WhileAwayHost } from '@/collection/whileAway/WhileAwayHost';
import type { Assembly, StudyProgress } from '@/contract/card';
import { testAssembly, testCard, testSilhouette } from '@/find/testAnswers';
import { screenGutter, space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { Case } from '../Case';

type Begun = Pick<Assembly, 'name' | 'kind' | 'group' | 'partsResolved' | 'copies'>;

function begun(its: Begun, parts: string[], hasFigure = true): Assembly {
  const { name, kind, group, partsResolved } = its;
  const { confirmed, reconstructed } = testCard({ kind }, { name, vernacularName: null });
  const silhouette = hasFigure ? testSilhouette(name) : null;
  return {
    ...testAssembly(partsResolved, parts.length),
    ...its,
    confirmed: confirmed && { ...confirmed, silhouette },
    reconstructed: reconstructed && { ...reconstructed, silhouette },
    cardKey: name,
    parts: parts.map((part, index) => ({
      id: `${name} ${part}`,
      nameKey: `part.${group}.${part}`,
      index,
      resolved: index < partsResolved,
    })),
  };
}

const creatures = [
  begun(
    { name: 'Velociraptor', kind: 'CONFIRMED', group: 'vertebrate', partsResolved: 3, copies: 0 },
    ['skull', 'tibia', 'scapula', 'claw'],
  ),
  begun(
    { name: 'Cameroceras', kind: 'INFERRED', group: 'cephalopod', partsResolved: 1, copies: 2 },
    ['whorl', 'aperture', 'septum', 'bodyChamber'],
  ),
  begun(
    { name: 'Unheardof', kind: 'CONFIRMED', group: 'generic', partsResolved: 2, copies: 0 },
    ['fragment', 'impression', 'newlyInvented'],
    false,
  ),
];

const assemblies = (items: Assembly[]) => (
  <Case answers={{ 'GET /v1/assemblies': { total: items.length, items } }}>
    <AssembliesScreen />
  </Case>
);

const Plates = ({ children }: { children: ReactNode }) => (
  <Case>
    <ScrollView style={styles.screen}>
      <View style={styles.plates}>{children}</View>
    </ScrollView>
  </Case>
);

/** The study of a card, between its first sample and its last star. */
const studied = (progress: Partial<StudyProgress>) => (
  <Plates>
    <CardStudyPlate
      cardId="card"
      progress={{ step: 1, samples: 0, need: 3, ready: false, facts: [], ...progress }}
    />
  </Plates>
);

const ecology = {
  diet: 'suspension_feeder',
  habitat: 'outer_shelf',
  dietFrom: 'Strophomenata',
  habitatFrom: 'Brachiopoda',
};

/** Facts from studies, and unfinished rare creatures. */
export const study: Record<string, ReactElement> = {
  assemblies: assemblies(creatures),
  noAssemblies: assemblies([]),
  whileAway: (
    <Case answers={{ 'GET /v1/cards/:cardId': testCard() }}>
      <WhileAwayHost cardIds={['one', 'other']} onDone={() => {}} />
    </Case>
  ),
  parts: (
    <Plates>
      {creatures.map(({ cardKey, parts }) => (
        <CardPlate key={cardKey} title={cardKey}>
          <AssemblyParts parts={parts} />
        </CardPlate>
      ))}
    </Plates>
  ),
  begun: studied({ samples: 1 }),
  ready: studied({ samples: 3, ready: true }),
  second: studied({ step: 2, need: 5, facts: [{ step: 2, type: 'ecology', values: ecology }] }),
  whole: studied({
    step: 3,
    need: null,
    facts: [
      { step: 2, type: 'none', values: {} },
      { step: 3, type: 'worldFinds', values: { places: 3 } },
    ],
  }),
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.bg },
  plates: { gap: space.md, padding: screenGutter },
});
