import { StyleSheet, View } from 'react-native';
import { radius } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

type Props = { count: number; height: number; step: number };

export const PendingPlaceholders = ({ count, height, step }: Props) =>
  Array.from({ length: count }, (_, place) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: placeholders never move
    <View key={place} style={{ height: step }}>
      <View style={[styles.placeholder, { height }]} />
    </View>
  ));

const styles = StyleSheet.create({
  placeholder: { borderRadius: radius.lg, backgroundColor: colors.surfaceMuted },
});
