import { StyleSheet, View } from 'react-native';
import { Text } from '@/foundation/ui/Text';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import type { CreatureDetail } from './creatureDetail';

/** Notes under the time of a find: the source of the weather data, and a rock layer nearby. */
export function MomentNotes({ detail }: { detail: CreatureDetail }) {
  const { weatherSource, nearLayer } = detail;
  if (!weatherSource && !nearLayer) return null;
  return (
    <View style={styles.notes}>
      {weatherSource && <Text style={styles.source}>{weatherSource}</Text>}
      {nearLayer && <Text style={styles.layer}>{nearLayer}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  notes: { gap: space.xs },
  source: { ...type.attribution, color: colors.textDim },
  layer: { ...type.caption, color: colors.textDim },
});
