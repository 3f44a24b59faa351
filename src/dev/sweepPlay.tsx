import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { QueryProvider } from '@/api/QueryProvider';
import { grainShapes } from '@/cards/grainShapes';
import { rockStyle, rocks } from '@/cards/rockCatalogue';
import type { DrumCandidate } from '@/contract/mapPoints';
import type { ScanAnswer } from '@/contract/scan';
import { testAssembly, testSilhouette } from '@/find/testAnswers';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { testCreature, testPaleo, testPoint } from '@/points/testPoint';
import { ScanSceneHost } from '@/scan/sweep/ScanSceneHost';
import { ScanSweepScreen } from '@/scan/sweep/ScanSweepScreen';
import { useScanLayers } from '@/scan/sweep/scanLayersStore';
import { scanFindOf } from '@/scan/sweep/sceneAnswer';
import { space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { reportSamples } from './reportSamples';

const marksOf = (rockKey: string) => grainShapes[rockStyle(rockKey).geometry].length;
/** So many marks follow the finger at once. */
const [densest = ''] = Object.keys(rocks).sort((a, b) => marksOf(b) - marksOf(a));

const unitId = 'dense';
const point = testPoint(unitId, {
  paleo: testPaleo({
    unitId,
    rockKey: densest,
    environment: 'COASTAL_DELTAIC',
    drift: { distanceM: 2_400_000, direction: 'SE', deepTime: false, extrapolated: false },
  }),
});

const endless = 'Sweep';
const known = 'On known ground';
/** Before there is anything to sweep. */
const waits = { Loading: 'loading', 'Could not begin': 'error' } as const;
const answerMs = 700;

const candidate = (genus: string, rest: Partial<DrumCandidate> = {}): DrumCandidate =>
  testCreature(genus, { silhouette: testSilhouette(genus), ...rest });

/** The find stands among others, as the server sends them. */
function withDrum(sample: ScanAnswer): ScanAnswer {
  const answer = { ...sample, assembly: sample.assembly ?? testAssembly(1, 1) };
  const find = scanFindOf(answer);
  if (!find) return sample;
  const { taxonName, taxon, kind, silhouette, ownedCopies } = find;
  const vernacularName = taxon.vernacularName ?? null;
  const plates = [
    candidate('Olenoides'),
    { taxonName, vernacularName, kind, silhouette, ownedCopies },
    candidate('Diplodocus', { kind: 'INFERRED' }),
    candidate('Ginkgo', { ownedCopies: 2 }),
  ];
  return { ...answer, drum: { plates, winnerIndex: 1 } };
}

type Play = { id: number; answer: ScanAnswer | null };

/**
 * Sweeps over the densest rock. The first one's answer never comes, so that it goes on for as long as one
 * likes; the others bring each kind of find.
 */
export function SweepPlay() {
  const [play, setPlay] = useState<Play | null>(null);
  const [answer, setAnswer] = useState<ScanAnswer | null>(null);
  const [wait, setWait] = useState<'loading' | 'error' | null>(null);
  const open = (next: ScanAnswer | null) => {
    setAnswer(null);
    setPlay({ id: Date.now(), answer: next });
  };
  return (
    <QueryProvider>
      <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
        <KeyButton label={endless} onPress={() => open(null)} />
        <KeyButton label={known} onPress={() => useScanLayers.getState().remember(unitId)} />
        <View style={styles.finds}>
          {Object.entries(waits).map(([name, status]) => (
            <KeyButton
              key={name}
              variant="secondary"
              label={name}
              onPress={() => setWait(status)}
            />
          ))}
        </View>
        <View style={styles.finds}>
          {Object.entries(reportSamples).map(([name, sample]) => (
            <KeyButton
              key={name}
              variant="secondary"
              label={name}
              onPress={() => open(withDrum(sample))}
            />
          ))}
        </View>
        {wait && (
          <ScanSweepScreen
            scene={null}
            status={wait}
            title={unitId}
            onRetry={() => setWait(null)}
          />
        )}
        {play && (
          <ScanSceneHost
            key={play.id}
            point={point}
            result={answer}
            scanFailed={false}
            scanFailure={null}
            onFirstPass={() => setTimeout(() => setAnswer(play.answer), answerMs)}
            onDone={() => {}}
            onClose={() => setPlay(null)}
            onRevealed={() => {}}
            onChargeShown={() => {}}
          />
        )}
      </ScrollView>
    </QueryProvider>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.bg },
  content: { padding: space.lg, gap: space.lg },
  finds: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm },
});
