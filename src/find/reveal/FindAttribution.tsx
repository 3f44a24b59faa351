import { StyleSheet, View } from 'react-native';
import { Text } from '@/foundation/ui/Text';
import { colors, lineHeight, type } from '@/tokens/palette';
import { findScreen } from '@/tokens/screens';

/** The credit of a poster's picture. Its line is kept without one, so that nothing below moves. */
export function FindAttribution({ text }: { text: string | null }) {
  return (
    <View style={styles.slot}>
      {text && (
        <Text style={styles.text} numberOfLines={1}>
          {text}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  slot: {
    height: lineHeight.attribution,
    marginTop: findScreen.attributionGap,
    justifyContent: 'center',
  },
  // Large letters reach beyond the slot, and must not be cut by it.
  text: { ...type.attribution, color: colors.textDim, textAlign: 'center', flexShrink: 0 },
});
