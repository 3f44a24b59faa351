import { StyleSheet, View } from 'react-native';
import { stroke } from '@/tokens/layout';
import { gifts, trades } from '@/tokens/screens';

type Props = {
  /** Of the square that it crosses. */
  side: number;
  ink: string;
  /** Two thin stripes mark a trade, a single band a gift. */
  double: boolean;
  /** From the corner to its middle, as a share of the side. */
  inset?: number;
};

/** Marks a card from another player: a band across the lower left corner. What holds it cuts its ends. */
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
