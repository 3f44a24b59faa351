import { StyleSheet, View } from 'react-native';
import type { DeviceBody } from '@/foundation/lookColors';
import { Text } from '@/foundation/ui/Text';
import { hudLevel } from '@/tokens/layout';
import { type } from '@/tokens/palette';

/** A level in a disc with the colours of the scanner's look. */
export function LevelDisc({ level, body }: { level: number | null; body: DeviceBody }) {
  return (
    <View style={[styles.disc, { backgroundColor: body.disc }]}>
      <Text style={[type.counter, { color: body.ink }]} fixed>
        {level}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  disc: {
    width: hudLevel.disc,
    height: hudLevel.disc,
    borderRadius: hudLevel.disc / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
