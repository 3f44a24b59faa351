import { StyleSheet, View } from 'react-native';
import { Text } from '@/foundation/ui/Text';
import { radius } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { gifts } from '@/tokens/screens';

/** A word or two that stand out from the line beside them. */
export const TextPill = ({
  maxFontScale,
  children,
}: {
  maxFontScale: number;
  children: string;
}) => (
  <View style={styles.pill}>
    <Text style={styles.text} numberOfLines={1} maxFontScale={maxFontScale}>
      {children}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  pill: {
    alignSelf: 'center',
    maxWidth: '100%',
    paddingHorizontal: gifts.shelf.pillPadX,
    borderRadius: radius.pill,
    backgroundColor: colors.text,
  },
  // As high as the words beside it, so that letters which hang below the line are whole.
  text: { ...type.tag, lineHeight: lineHeight.caption, color: colors.bg },
});
