import { StyleSheet, View } from 'react-native';
import Svg, { Rect } from 'react-native-svg';
import type { CardKind } from '@/contract/card';
import { share } from '@/tokens/share';

export type ShownKind = CardKind | 'STRATUM';

type Props = { kind: ShownKind; side: number; radius: number; ink: string };

const { k, kindStroke, kindDash } = share.poster;
const line = kindStroke / k;
const dash = kindDash / k;

/**
 * A filled square for a real find, an outline for a rock, and a dashed outline for a
 * reconstruction.
 */
export function KindSign({ kind, side, radius, ink }: Props) {
  if (kind === 'CONFIRMED') {
    const square = { width: side, height: side, borderRadius: radius, backgroundColor: ink };
    return <View style={[styles.sign, square]} />;
  }
  return (
    <Svg width={side} height={side} style={styles.sign}>
      <Rect
        x={line / 2}
        y={line / 2}
        width={side - line}
        height={side - line}
        rx={Math.max(0, radius - line / 2)}
        fill="none"
        stroke={ink}
        strokeWidth={line}
        strokeDasharray={kind === 'INFERRED' ? [dash, dash] : undefined}
      />
    </Svg>
  );
}

const styles = StyleSheet.create({ sign: { flexShrink: 0 } });
