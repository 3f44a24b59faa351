import { StyleSheet, View } from 'react-native';
import { Heading } from '@/foundation/ui/Heading';
import { TickText } from '@/foundation/ui/TickText';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

/** The title of a sheet, with a counter for progress. */
export const CountedTitle = ({ title, counter }: { title: string; counter: string }) => (
  <View style={styles.head}>
    <Heading style={styles.title} fit={{ lines: 1 }} slotStyle={styles.grow}>
      {title}
    </Heading>
    <TickText value={counter} style={styles.counter} maxFontSizeMultiplier={1} />
  </View>
);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: space.md },
  grow: { flex: 1 },
  title: { ...type.title, color: colors.text },
  counter: { ...type.counterLg, color: colors.text },
});
