import { useIsFocused } from 'expo-router';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAnnouncement } from '@/foundation/announce';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Text } from '@/foundation/ui/Text';
import { radius } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { albumScreen } from '@/tokens/screens';

const rows = Array.from({ length: albumScreen.branchSkeletonRows }, (_, index) => index);

export const BranchSkeleton = memo(function BranchSkeleton({ rowHeight }: { rowHeight: number }) {
  return (
    <View aria-hidden style={styles.rows}>
      {rows.map((row) => (
        <View key={row} style={[styles.row, { height: rowHeight }]} />
      ))}
    </View>
  );
});

export const BranchNote = memo(function BranchNote({ text }: { text: string }) {
  return <Text style={styles.note}>{text}</Text>;
});

type RetryProps = {
  label: string;
  onRetry: () => void;
  /**
   * The error for screen readers. Sighted players see it on the header plate. The album stays
   * mounted, and may fail again, while the player is on another tab.
   */
  said?: string;
};

export const BranchRetry = memo(function BranchRetry({ label, onRetry, said }: RetryProps) {
  const inView = useIsFocused();
  useAnnouncement(inView && said ? said : null);
  return <KeyButton variant="secondary" label={label} onPress={onRetry} />;
});

const styles = StyleSheet.create({
  rows: { gap: albumScreen.row.listGap },
  row: { borderRadius: radius.md, backgroundColor: colors.surface },
  note: { ...type.caption, color: colors.textMuted },
});
