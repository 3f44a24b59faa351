import { StyleSheet, View } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { radius } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { gifts } from '@/tokens/screens';

/** "friend needs" has to fit on a narrow phone. */
const minScale = 0.6;

/** A short label that is highlighted beside a line of text. */
export const TextPill = ({
  maxFontScale,
  children,
}: {
  maxFontScale?: number;
  children: string;
}) => (
  <View style={styles.pill}>
    <FitText style={styles.text} minScale={minScale} maxFontScale={maxFontScale}>
      {children}
    </FitText>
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
