import { StyleSheet, View } from 'react-native';
import { gifts } from '@/tokens/screens';
import { CellRibbon } from './CellRibbon';

type Props = { side: number; radius: number; fill: string; ink: string; double: boolean };

/** The ribbon of a gift or trade as an icon. */
export function RibbonTile({ side, radius, fill, ...ribbon }: Props) {
  const tile = { width: side, height: side, borderRadius: radius, backgroundColor: fill };
  return (
    <View style={[styles.tile, tile]}>
      <CellRibbon side={side} inset={gifts.ribbon.tileInset} {...ribbon} />
    </View>
  );
}

const styles = StyleSheet.create({ tile: { overflow: 'hidden' } });
