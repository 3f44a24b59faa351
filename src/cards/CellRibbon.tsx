import { StyleSheet, View } from 'react-native';
import { stroke } from '@/tokens/layout';
import { gifts, trades } from '@/tokens/screens';

type Props = {
  /** Side of the square cell. */
  side: number;
  ink: string;
  /** Two thin stripes for a trade, one band for a gift. */
  double: boolean;
  /** Distance from the corner to the middle of the band, as a fraction of `side`. */
  inset?: number;
};

/**
 * Marks a card from another player with a band across the lower left corner. The parent must clip
 * its ends.
 */
export function CellRibbon({ side, ink, double, inset = gifts.ribbon.cellInset }: Props) {
  const band = Math.max(stroke.base, trades.mark.band * side);
  const gap = Math.max(stroke.base, trades.mark.bandGap * side);
  const height = double ? 2 * band + gap : gifts.ribbon.cellBand * side;
  const middle = inset * side;
  const place = { left: middle - side / 2, top: side - middle - height / 2, width: side, height };
  const look = double
    ? { borderColor: ink, borderTopWidth: band, borderBottomWidth: band }
    : { backgroundColor: ink };
  return <View style={[styles.strip, place, look]} />;
}

const styles = StyleSheet.create({
  strip: { position: 'absolute', transform: [{ rotate: '45deg' }], pointerEvents: 'none' },
});
