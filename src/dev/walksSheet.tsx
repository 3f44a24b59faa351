import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { QueryProvider } from '@/api/QueryProvider';
import { look, scanner, walkTask } from '@/api/testing/records';
import type { WalkSummary } from '@/contract/walks';
import { colors } from '@/tokens/palette';
import { WalkSummaryScreen } from '@/walkSummary/WalkSummaryScreen';
import { WalkTaskSheet } from '@/walks/WalkTaskSheet';
import { useSample } from './samples';
import { bareWalk, firstWalk, longWalk, richWalk } from './walkSamples';

function Summary({ of: summary }: { of: WalkSummary }) {
  const levels = { level: summary.xp?.level ?? 4, levelStartXp: 400, nextLevelXp: 900 };
  const device = scanner(560, { ...levels, deviceLook: look('plain') });
  return <WalkSummaryScreen dev={{ summary, scanner: device }} />;
}

const nothing = () => {};
const plain = { swapping: false, failed: false, offline: false };
const sheet = { ...plain, visible: true, onReplace: nothing, onClose: nothing };
const weather = walkTask(0, { kind: 'weather', target: 1, reason: 'frost' });

const samples: Record<string, () => ReactNode> = {
  rich: () => <Summary of={richWalk} />,
  first: () => <Summary of={firstWalk} />,
  long: () => <Summary of={longWalk} />,
  bare: () => <Summary of={bareWalk} />,
  task: () => <WalkTaskSheet {...sheet} task={walkTask(2)} />,
  taskFailed: () => <WalkTaskSheet {...sheet} failed task={weather} />,
  taskDone: () => <WalkTaskSheet {...sheet} offline task={walkTask(3)} />,
};
const names = Object.keys(samples);

/** What a walk is for, and what it has brought: `?sample=rich`. */
export function WalksSheet() {
  const [shown] = useSample(names);
  return (
    <QueryProvider>
      <View key={shown} style={styles.page}>
        {samples[shown]?.()}
      </View>
    </QueryProvider>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.bg } });
