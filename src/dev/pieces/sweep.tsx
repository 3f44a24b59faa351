import { type ReactElement, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, ScrollView, StyleSheet, View } from 'react-native';
import { agesInk, slabFill, slabIsLight } from '@/cards/eraColors';
import { ageSegments, eras } from '@/cards/eras';
import { grainShapes } from '@/cards/grainShapes';
import { rockStyle, rocks, shiftInk } from '@/cards/rockCatalogue';
import type { EnvironmentCode } from '@/contract/card';
import { Text } from '@/foundation/ui/Text';
import { createTrackedValue } from '@/platform/follow/createTrackedValue';
import { testPaleo, testPoint } from '@/points/testPoint';
import { ScanSceneHost } from '@/scan/sweep/ScanSceneHost';
import { ScanSweepFrame } from '@/scan/sweep/ScanSweepFrame';
import { ScanSweepScreen } from '@/scan/sweep/ScanSweepScreen';
import { sceneMotifs } from '@/scan/sweep/sceneGrammar';
import { sweepBuild, sweepDriftOf } from '@/scan/sweep/sweepBuild';
import { frameAt } from '@/scan/sweep/sweepFrame';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { Case } from '../Case';

const stages = [0.25, 0.5, 0.75, 1];
const picture = { width: 300, height: 190 };

const all = new Animated.Value(1);
const none = new Animated.Value(0);

type Sample = { name: string; env: EnvironmentCode; rockKey: string; ages: [number, number] };

const someAge = Object.values(eras).filter(({ startMa }) => startMa > 0 && startMa < 550);

const samples: Sample[] = [
  ...(Object.keys(sceneMotifs) as EnvironmentCode[]).map((env, index) => {
    const era = someAge[index % someAge.length] ?? eras.JURASSIC;
    const ages: [number, number] = [era.startMa, era.endMa];
    return { name: env, env, rockKey: 'LIMESTONE', ages };
  }),
  ...Object.keys(rocks).map((rockKey): Sample => {
    return { name: rockKey, env: 'MARINE_SHALLOW', rockKey, ages: [201, 145] };
  }),
  { name: 'two eras', env: 'FLUVIAL', rockKey: 'SANDSTONE', ages: [298.9, 201.4] },
];

/** Every habitat and rock, at the end of each of the four stages. */
function Grounds() {
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
      {samples.map((sample) => (
        <View key={sample.name} style={styles.sample}>
          <Text style={styles.name}>{sample.name}</Text>
          <View style={styles.row}>
            {stages.map((progress) => (
              <Picture key={progress} progress={progress} {...sample} />
            ))}
          </View>
        </View>
      ))}
    </ScrollView>
  );
}

function Picture({ progress, name, env, rockKey, ages }: Sample & { progress: number }) {
  const { t } = useTranslation();
  const [sweepX] = useState(() => createTrackedValue(0.7));
  const rock = rockStyle(rockKey);
  const shift = shiftInk(rock.shift);
  const segments = ageSegments(...ages);
  const ink = agesInk(segments);
  const drift = {
    distanceM: 13_400_000,
    direction: 'SE' as const,
    deepTime: false,
    extrapolated: false,
  };
  return (
    <ScanSweepFrame
      width={picture.width}
      pictureHeight={picture.height}
      footerHeight={0}
      build={sweepBuild(frameAt(progress, 'full'), false, progress === 1)}
      segments={segments}
      env={env}
      rock={rock}
      shiftInk={shift}
      light={slabIsLight(slabFill(ink, shift))}
      seed={name}
      driftKm={drift.distanceM / 1000}
      distanceLabel={(km) => t('map.target.distanceKm', { value: km })}
      sweepX={sweepX}
      silhouetteUrl={null}
      silhouetteReveal={progress === 1 ? all : none}
      monogram={progress > 0.75 ? 'Am' : ''}
      ghostKey={null}
      ghostSwapMs={0}
      ghostUnowned={false}
      doubleFrame={false}
      stopped={progress === 1}
      bracketSeat={progress === 1 ? all : none}
      dim={all}
      recall={all}
      drift={sweepDriftOf(drift, picture.width)}
      driftEnter={all}
      reduceMotion
      footer={null}
    />
  );
}

const nothing = () => {};

const marksOf = (rockKey: string) => grainShapes[rockStyle(rockKey).geometry].length;
/** The rock with the most marks that follow the finger. */
const [densest = ''] = Object.keys(rocks).sort((a, b) => marksOf(b) - marksOf(a));

const point = testPoint('dense', {
  paleo: testPaleo({
    rockKey: densest,
    environment: 'COASTAL_DELTAIC',
    drift: { distanceM: 2_400_000, direction: 'SE', deepTime: false, extrapolated: false },
  }),
});

const waiting = (status: 'loading' | 'error') => (
  <Case>
    <ScanSweepScreen scene={null} status={status} title="dense" onRetry={nothing} />
  </Case>
);

/** The ground in a sweep. `/dev-drum` plays a whole sweep. */
export const sweep: Record<string, ReactElement> = {
  grounds: <Grounds />,
  /** A sweep over the rock with the most marks. Its response never arrives, so it never ends. */
  endless: (
    <Case>
      <ScanSceneHost
        point={point}
        result={null}
        scanFailed={false}
        scanFailure={null}
        onFirstPass={nothing}
        onDone={nothing}
        onClose={nothing}
        onRevealed={nothing}
        onChargeShown={nothing}
      />
    </Case>
  ),
  loading: waiting('loading'),
  error: waiting('error'),
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.bg },
  content: { padding: space.lg, gap: space.xl },
  sample: { gap: space.md },
  name: { ...type.readout, color: colors.textMuted },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: space.xl },
});
