import { StyleSheet, View } from 'react-native';

/**
 * An invisible text that screen readers announce whenever it changes. It must be mounted and
 * accessible before its first text: otherwise Android reports a new view, not a changed text.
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

// Screen readers skip an invisible view, but not one of a single pixel.
const styles = StyleSheet.create({
  line: { position: 'absolute', left: 0, bottom: 0, width: 1, height: 1, pointerEvents: 'none' },
});
