import { Animated, StyleSheet, View } from 'react-native';
import type { NewbieWeek } from '@/contract/guidance';
import { SparkBurst } from '@/reveal/SparkBurst';
import { usePopAt } from '@/reveal/usePopAt';
import { colors } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { newbieWeek } from '@/tokens/screens';
import { WeekCell, weekCellWidth } from './NewbieWeekStrip';
import { giftGlyph, giftOfCell } from './newbieWeek';

const burst = { ...reveal.sparks.large, startMs: reveal.newbieWeek.screen.cellMs };

/** Stamps the cell of the last day onto the strip, with sparks. */
export function LastDay({ week, width }: { week: NewbieWeek; width: number }) {
  const cellWidth = weekCellWidth(width, week.cells);
  const { gap, height } = newbieWeek.cell;
  const rest = width - week.cells * cellWidth - (week.cells - 1) * gap;
  const place = { right: rest / 2, width: cellWidth, height };
  const gift = giftOfCell(week, week.cells);
  return (
    <View style={[styles.lastDay, place]}>
      <Animated.View style={usePopAt('playing', burst.startMs)}>
        <WeekCell
          width={cellWidth}
          kind="filled"
          seal="given"
          glyph={gift && giftGlyph(gift.kind, true)}
        />
      </Animated.View>
      <View style={[styles.middle, { left: cellWidth / 2, top: height / 2 }]}>
        <SparkBurst burst={burst} ink={colors.text} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  lastDay: { position: 'absolute', top: 0, pointerEvents: 'none' },
  middle: { position: 'absolute' },
});
