import { memo, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { TickText } from '@/foundation/ui/TickText';
import { radius, space, xpBar } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { useXpFill, useXpFlash, type XpFillInput } from './useXpFill';

type Props = Omit<XpFillInput, 'delayMs'> & {
  delayMs?: number;
  /** Shows the current level before the bar, and the next one after it. */
  withLevels?: boolean;
  nextLevel?: number | null;
  barHeight?: number;
  /** Each new number above 0 makes the bar flash once. */
  flashSeq?: number;
  fillColor?: string;
  trackColor?: string;
};

/** The XP bar. After a new level, it fills up and starts again from 0. */
export const XpBar = memo(function XpBar({
  progress,
  level,
  fromProgress,
  delayMs = 0,
  finished = false,
  withLevels = false,
  nextLevel = null,
  barHeight = xpBar.height,
  flashSeq = 0,
  fillColor = colors.xpFill,
  trackColor = colors.xpTrack,
}: Props) {
  const [width, setWidth] = useState(0);
  const fill = useXpFill({ progress, level, fromProgress, delayMs, finished });
  const opacity = useXpFlash(flashSeq);
  const translateX = fill.interpolate({ inputRange: [0, 1], outputRange: [-width, 0] });

  const bar = (
    <View
      aria-hidden
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={[styles.track, { height: barHeight, backgroundColor: trackColor }]}
    >
      {width > 0 && (
        <Animated.View
          style={[
            styles.fill,
            { backgroundColor: fillColor, opacity, transform: [{ translateX }] },
          ]}
        />
      )}
    </View>
  );
  if (!withLevels) return bar;
  return (
    <View style={styles.row}>
      <LevelSlot level={level} color={colors.text} />
      <View style={styles.between}>{bar}</View>
      <LevelSlot level={level === null ? null : nextLevel} color={colors.textMuted} />
    </View>
  );
});

function LevelSlot({ level, color }: { level: number | null; color: string }) {
  return (
    <View style={styles.slot}>
      {level !== null && <TickText value={level} style={[styles.level, { color }]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  track: { borderRadius: radius.pill, overflow: 'hidden' },
  fill: { ...StyleSheet.absoluteFill, borderRadius: radius.pill },
  row: {
    height: lineHeight.counter,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.sm,
  },
  between: { flex: 1 },
  slot: { width: xpBar.levelSlot },
  level: { ...type.counter, textAlign: 'center' },
});
