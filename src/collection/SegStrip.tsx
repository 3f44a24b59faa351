import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Seg } from '@/cards/Seg';
import { segStrip } from '@/tokens/layout';

/** One tick for each ink. A null ink renders an empty tick. */
export const EraStrip = memo(function EraStrip({ inks }: { inks: readonly (string | null)[] }) {
  return (
    <View style={styles.strip} aria-hidden>
      {inks.map((ink, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: ticks are identified by position
        <Seg key={index} ink={ink} />
      ))}
    </View>
  );
});

type Props = { x: number; y: number; ink: string };

/** Shows progress: `x` of `y` ticks are filled. */
export const AlbumSegStrip = ({ x, y, ink }: Props) => (
  <EraStrip inks={Array.from({ length: Math.max(0, y) }, (_, index) => (index < x ? ink : null))} />
);

const styles = StyleSheet.create({ strip: { flexDirection: 'row', gap: segStrip.gap } });
