import { StyleSheet, View } from 'react-native';
import { Text } from '@/foundation/ui/Text';
import { radius } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { gifts } from '@/tokens/screens';

/** A short label that is highlighted beside a line of text. */
export const TextPill = ({
  maxFontScale,
  children,
}: {
  maxFontScale?: number;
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
  // As high as the text beside it: descenders would be cut off otherwise.
  text: { ...type.tag, lineHeight: lineHeight.caption, color: colors.bg },
});
