import { StyleSheet, View } from 'react-native';

type Props = { stops: string[]; repeat: number; height: number };

/** The coloured strip along the edge of the scanner's case. */
export function DeviceSeam({ stops, repeat, height }: Props) {
  const cells = Array.from({ length: repeat }, () => stops).flat();
  return (
    <View style={[styles.row, { height }]}>
      {cells.map((color, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: cells are identified by position
        <View key={index} style={[styles.cell, { backgroundColor: color }]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignSelf: 'stretch', pointerEvents: 'none' },
  cell: { flex: 1 },
});
