import { StyleSheet, View } from 'react-native';
import { Text } from '@/foundation/ui/Text';
import { colors, lineHeight, type } from '@/tokens/palette';
import { findScreen } from '@/tokens/screens';

/**
 * The credit for a poster's image. Reserves its line if there is none, so that nothing below moves.
 */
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
  // At a large font size the text is taller than its slot, and must not be clipped.
  text: { ...type.attribution, color: colors.textDim, textAlign: 'center', flexShrink: 0 },
});
