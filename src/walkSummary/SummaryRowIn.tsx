import type { ReactNode } from 'react';
import { Animated, StyleSheet } from 'react-native';
import type { RevealState } from '@/reveal/revealState';
import { useEntrance } from '@/reveal/useEntrance';
import { radius } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { walkSummary } from '@/tokens/screens';

type Props = {
  index: number;
  state: RevealState;
  /** Draws the row on a ground of its own. */
  plate?: boolean;
  children: ReactNode;
};

const { staggerMs, ...entrance } = reveal.summaryRows;

/** Brings a row in, after those above it. */
export function SummaryRowIn({ index, state, plate = false, children }: Props) {
  const rising = useEntrance(state, { ...entrance, delayMs: index * staggerMs });
  return <Animated.View style={[plate && styles.plate, rising]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  plate: {
    padding: walkSummary.rowPad,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
});
