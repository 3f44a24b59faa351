import { StyleSheet, View } from 'react-native';

/**
 * Unseen words that a screen reader says whenever they change. It has to be there, and to count for screen
 * readers, before its first words come: otherwise Android tells of a new part of the window, not of them.
 */
export const SpokenLine = ({ text }: { text: string }) => (
  <View
    importantForAccessibility="yes"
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
