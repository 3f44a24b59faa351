import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Heading } from '@/foundation/ui/Heading';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { defaultIconSize, mapDock, radius, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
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
      <Press
        instant
        label={exitLabel}
        onPress={onExit}
        style={(pressed) => [styles.exit, pressed && styles.pressed]}
      >
        <Icon name="close" size={defaultIconSize} color={colors.text} />
      </Press>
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
  exit: {
    width: mapDock.fab,
    height: mapDock.fab,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  pressed: { backgroundColor: colors.surfaceHigh },
});
