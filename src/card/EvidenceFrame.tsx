import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { DashedLine } from '@/cards/DashedLine';
import { radius, space, stroke } from '@/tokens/layout';

type Props = {
  /** For inferred data. Evidence has a solid line. */
  dashed: boolean;
  color: string;
  children: ReactNode;
};

/** Marks its content as evidence or inferred data with a line at its side. */
export const EvidenceFrame = ({ dashed, color, children }: Props) => (
  <View style={styles.frame}>
    <View style={[styles.rail, !dashed && { backgroundColor: color }]}>
      {dashed && <DashedLine orientation="vertical" thickness={stroke.strong} color={color} />}
    </View>
    <View style={styles.body}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  frame: { flexDirection: 'row', gap: space.md },
  rail: { width: stroke.strong, borderRadius: radius.pill },
  body: { flex: 1 },
});
