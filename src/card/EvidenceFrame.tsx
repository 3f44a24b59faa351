import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { DashedLine } from '@/cards/DashedLine';
import { radius, space, stroke } from '@/tokens/layout';

type Props = {
  /** For what is inferred; evidence has a solid rail. */
  dashed: boolean;
  color: string;
  children: ReactNode;
};

/** Tells by its rail how well what stands in it is known. */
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
