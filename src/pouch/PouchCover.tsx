import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { eraFieldColor } from '@/cards/eraColors';
import { coverPlate } from '@/collection/plates';
import type { StoneRock } from '@/contract/pouch';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Text } from '@/foundation/ui/Text';
import { rockEraInk } from '@/study/stoneRock';
import { fit, headPlate, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

type Props = {
  /** The pouch has loaded. */
  ready: boolean;
  here: StoneRock | null;
  /** The name of the rock underfoot. */
  under: string;
  count: string;
};

const { height } = headPlate;
const underLines = 3;

/**
 * The top of the pouch: the rock in which a stone from home would be opened, and how full the pouch
 * is.
 */
export const PouchCover = memo(function PouchCover({ ready, here, under, count }: Props) {
  if (!ready) return <View style={[styles.cover, styles.waiting]} />;
  const ink = rockEraInk(here);
  const letters = { color: ink ? colors.plateKnockout : colors.text };
  return (
    <View
      accessible
      aria-label={`${under}, ${count}`}
      style={[styles.cover, { backgroundColor: ink ? eraFieldColor(ink) : colors.surface }]}
    >
      <FitWrapText
        style={[styles.under, letters]}
        minScale={fit.minScale.chip}
        lines={underLines}
        height={height - 2 * space.xs}
        slotStyle={styles.words}
      >
        {under}
      </FitWrapText>
      <Text style={[styles.count, letters]} numberOfLines={1}>
        {count}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  cover: coverPlate,
  waiting: { backgroundColor: colors.surfaceMuted },
  words: { flex: 1 },
  under: type.subtitle,
  count: type.counterLg,
});
