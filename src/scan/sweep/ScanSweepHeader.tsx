import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Heading } from '@/foundation/ui/Heading';
import { IconButton } from '@/foundation/ui/IconButton';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { scanHeaderHeight } from '@/tokens/sweep';

type Props = { title: string; exitLabel: string; onExit: () => void; gauge?: ReactNode };

export const ScanSweepHeader = memo(function ScanSweepHeader(props: Props) {
  const { title, exitLabel, onExit, gauge } = props;
  return (
    <View style={styles.row}>
      <Heading numberOfLines={1} style={styles.title}>
        {title}
      </Heading>
      {gauge && <View style={styles.gauge}>{gauge}</View>}
      <IconButton icon="close" label={exitLabel} onPress={onExit} />
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    height: scanHeaderHeight,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.md,
  },
  title: { ...type.title, flex: 1, color: colors.text },
  gauge: { flexShrink: 0 },
});
