import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Entrance } from '@/reveal/Entrance';
import type { RevealState } from '@/reveal/revealState';
import { radius } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { walkSummary } from '@/tokens/screens';

type Props = {
  index: number;
  state: RevealState;
  /** When the row's own animation starts, in milliseconds after the screen has opened. */
  toldAtMs?: number;
  /** Gives the row its own background. */
  plate?: boolean;
  children: ReactNode;
};

const { staggerMs, inMs, rise } = reveal.summaryRows;

/** Fades a row in after the rows above it. */
export function SummaryRowIn({ index, state, toldAtMs, plate = false, children }: Props) {
  return (
    <Entrance
      {...{ state, inMs, rise }}
      delayMs={index * staggerMs}
      seenAtMs={state === 'playing' && toldAtMs !== undefined ? toldAtMs : null}
      style={plate && styles.plate}
    >
      {children}
    </Entrance>
  );
}

const styles = StyleSheet.create({
  plate: {
    padding: walkSummary.rowPad,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
});
