import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { QueryProvider } from '@/api/QueryProvider';
import { walkTask } from '@/api/testing/records';
import { colors } from '@/tokens/palette';
import { WalkTaskSheet } from '@/walks/WalkTaskSheet';
import { useSample } from './samples';
import { WalkSummaryCase } from './showcases/firstDaysCases';

const nothing = () => {};
const plain = { swapping: false, failed: false, offline: false };
const sheet = { ...plain, visible: true, onReplace: nothing, onClose: nothing };
const weather = walkTask(0, { kind: 'weather', target: 1, reason: 'frost' });

const samples: Record<string, () => ReactNode> = {
  full: () => <WalkSummaryCase name="full" />,
  summaryOfTask: () => <WalkSummaryCase name="task" />,
  short: () => <WalkSummaryCase name="short" />,
  task: () => <WalkTaskSheet {...sheet} task={walkTask(2)} />,
  taskFailed: () => <WalkTaskSheet {...sheet} failed task={weather} />,
  taskDone: () => <WalkTaskSheet {...sheet} offline task={walkTask(3)} />,
};
const names = Object.keys(samples);

/** What a walk is for, and what it has brought: `?sample=full`. */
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
