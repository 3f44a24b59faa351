import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { figureCredit, PoolPlate, useShownName } from '@/cards/PoolPlate';
import type { PoolEntry } from '@/contract/mapPoints';
import { Text } from '@/foundation/ui/Text';
import { previewPoolPlateSide, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

/** A rare creature of which the player has found some parts. */
export function PointStartedRareRow({ next }: { next: PoolEntry }) {
  const { t } = useTranslation();
  const { primary, latin } = useShownName(next);
  const parts = `${next.samplesCollected}/${next.samplesRequired}`;
  const credit = figureCredit(t, next);
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        <PoolPlate item={next} side={previewPoolPlateSide} named />
        <Text aria-hidden numberOfLines={1} style={[styles.name, latin === null && styles.latin]}>
          {primary}
        </Text>
        <Text style={styles.counter}>{parts}</Text>
      </View>
      {credit && (
        <Text numberOfLines={1} style={styles.credit}>
          {credit}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginTop: space.md, gap: space.xs },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.md },
  name: { ...type.caption, flex: 1, color: colors.textMuted },
  latin: { fontStyle: 'italic' },
  counter: { ...type.readout, color: colors.text },
  credit: { ...type.attribution, color: colors.textDim },
});
