import Ionicons from '@expo/vector-icons/Ionicons';
import { memo, type ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { instantPress } from '@/foundation/ui/instantPress';
import { mapDock, radius, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { findScreen } from '@/tokens/screens';
import { scanHeaderHeight } from '@/tokens/sweep';

type Props = { title: string; exitLabel: string; onExit: () => void; gauge?: ReactNode };

export const ScanSweepHeader = memo(function ScanSweepHeader(props: Props) {
  const { title, exitLabel, onExit, gauge } = props;
  return (
    <View style={styles.row}>
      <Text
        role="heading"
        numberOfLines={1}
        maxFontSizeMultiplier={findScreen.maxFontScale}
        style={styles.title}
      >
        {title}
      </Text>
      {gauge && <View style={styles.gauge}>{gauge}</View>}
      <Pressable
        {...instantPress}
        role="button"
        aria-label={exitLabel}
        onPress={onExit}
        style={({ pressed }) => [styles.exit, pressed && styles.pressed]}
      >
        <Ionicons name="close" size={mapDock.icon} color={colors.text} />
      </Pressable>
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
