import { StyleSheet, View } from 'react-native';

/**
 * Unseen words that a screen reader says whenever they change. It has to be there before them: a region
 * that comes together with its words is often not read. Android hears of a new label, however the words
 * themselves are drawn.
 */
export const SpokenLine = ({ text }: { text: string }) => (
  <View
    accessible={text !== ''}
    aria-live="polite"
    aria-label={text}
    collapsable={false}
    style={styles.line}
  />
);

// An invisible view is left out by screen readers; one of a single pixel is not.
const styles = StyleSheet.create({
  line: { position: 'absolute', left: 0, bottom: 0, width: 1, height: 1, pointerEvents: 'none' },
});
