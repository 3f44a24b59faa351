import { StyleSheet, View } from 'react-native';
import { stroke } from '@/tokens/layout';
import { posterAssemblyBar } from '../posterTexts';

type Props = { done: number; total: number; height: number; gap: number; ink: string };

/** One box per part of a creature, or a continuous bar if there are many. */
export function AssemblyBar({ done, total, height, gap, ink }: Props) {
  const { segments, filled, ratio } = posterAssemblyBar(done, total);
  const box = { height, borderColor: ink };
  if (segments === null) {
    return (
      <View style={[styles.box, styles.track, box]}>
        <View style={{ height, width: `${ratio * 100}%`, backgroundColor: ink }} />
      </View>
    );
  }
  return (
    <View style={[styles.row, { gap }]}>
      {Array.from({ length: segments }, (_, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: segments are identified by position
          key={index}
          style={[styles.box, box, index < filled && { backgroundColor: ink }]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row' },
  box: { flex: 1, borderWidth: stroke.base },
  track: { overflow: 'hidden' },
});
