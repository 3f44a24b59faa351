import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { typeChipSize } from '@/cards/cardMeasures';
import { KindIcon } from '@/cards/KindIcon';
import type { CardKind } from '@/contract/card';
import { radius, stroke } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

type Props = { kind: CardKind; a11yLabel: string };

/** Marks a list row as a real find or a reconstruction. */
export const CardTypeChip = memo(function CardTypeChip({ kind, a11yLabel }: Props) {
  const confirmed = kind === 'CONFIRMED';
  return (
    <View
      accessible
      role="img"
      aria-label={a11yLabel}
      style={[styles.chip, confirmed ? styles.confirmed : styles.inferred]}
    >
      <KindIcon kind={kind} />
    </View>
  );
});

const styles = StyleSheet.create({
  chip: {
    width: typeChipSize,
    height: typeChipSize,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.sm,
  },
  confirmed: { backgroundColor: colors.confirmedInk },
  inferred: {
    borderWidth: stroke.base,
    borderStyle: 'dashed',
    borderColor: colors.inferredInk,
  },
});
