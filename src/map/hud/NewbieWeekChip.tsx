import { useEffect, useEffectEvent, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import type { NewbieWeek } from '@/contract/guidance';
import { hapticCelebrateTick } from '@/foundation/haptics';
import { fadeTo, jumpTo, play } from '@/foundation/ui/motion';
import { Press } from '@/foundation/ui/Press';
import { chipGlyph } from '@/guidance/newbieWeek';
import { LookGlyph } from '@/scanner/LookGlyph';
import { radius } from '@/tokens/layout';
import { colors, depth } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { newbieWeek } from '@/tokens/screens';

const { chip } = newbieWeek;

type Props = {
  week: NewbieWeek;
  /** The day whose completion has not been animated yet. */
  fillCell: number | null;
  play: boolean;
  onFillDone: () => void;
  onPress: () => void;
};

export function NewbieWeekChip({ week, fillCell, play, onFillDone, onPress }: Props) {
  const { t } = useTranslation();
  const { cells, filled } = week;
  const filling = fillCell === filled ? fillCell : null;
  const shown = filling === null ? filled : filling - 1;
  const fill = useFill(filling !== null && play, onFillDone);
  return (
    <Press
      label={t('newbieWeek.a11y', { filled, total: cells })}
      drawnHeight={chip.height}
      onPress={onPress}
    >
      <View style={styles.chip}>
        <View style={styles.dots}>
          {Array.from({ length: cells }, (_, index) => {
            const cell = index + 1;
            return (
              <View key={cell} style={[styles.dot, { backgroundColor: dotInk(cell, shown) }]}>
                {cell === filling && <Animated.View style={[styles.fill, { opacity: fill }]} />}
              </View>
            );
          })}
        </View>
        <LookGlyph glyph={chipGlyph(week, shown)} size={chip.glyph} color={colors.text} />
      </View>
    </Press>
  );
}

function dotInk(cell: number, shown: number): string {
  if (cell <= shown) return colors.text;
  return cell === shown + 1 ? colors.textMuted : colors.xpTrack;
}

/** Starts the animation when the map is visible, and restarts it after an interruption. */
function useFill(playing: boolean, onDone: () => void): Animated.Value {
  const opacity = useRef(new Animated.Value(0)).current;
  const done = useEffectEvent(onDone);
  useEffect(() => {
    if (!playing) return play(jumpTo(opacity, 0));
    opacity.setValue(0);
    const { chipDelayMs, fillMs } = reveal.newbieWeek;
    return play(fadeTo(opacity, 1, { delay: chipDelayMs, dur: fillMs }), () => {
      hapticCelebrateTick();
      done();
    });
  }, [playing, opacity]);
  return opacity;
}

const styles = StyleSheet.create({
  chip: {
    width: chip.width,
    height: chip.height,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: chip.glyphGap,
    paddingHorizontal: chip.padX,
    borderRadius: radius.pill,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  dots: { flexDirection: 'row', gap: chip.dotGap },
  dot: { width: chip.dot, height: chip.dot, borderRadius: chip.dot / 2 },
  fill: { flex: 1, borderRadius: chip.dot / 2, backgroundColor: colors.text },
});
