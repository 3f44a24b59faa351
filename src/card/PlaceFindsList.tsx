import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { space, touchMin } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { CardPlate } from './CardPlate';
import { CardTypeChip } from './CardTypeChip';
import type { PlaceFindRow } from './placeDetail';

type Props = {
  title: string;
  rows: readonly PlaceFindRow[];
  emptyText: string;
  onPressFind: (cardId: string) => void;
};

export const PlaceFindsList = memo(function PlaceFindsList(props: Props) {
  const { title, rows, emptyText, onPressFind } = props;
  return (
    <CardPlate title={title}>
      {rows.length === 0 ? (
        <Text style={styles.empty}>{emptyText}</Text>
      ) : (
        <View>
          {rows.map((row) => (
            <FindRow key={row.key} row={row} onPress={onPressFind} />
          ))}
        </View>
      )}
    </CardPlate>
  );
});

type RowProps = { row: PlaceFindRow; onPress: (cardId: string) => void };

const FindRow = memo(function FindRow({ row, onPress }: RowProps) {
  const { name, kind, kindLabel, cardId } = row;
  const label = `${name}, ${kindLabel}`;
  const content = (
    <>
      <CardTypeChip kind={kind} a11yLabel={kindLabel} />
      <Text style={styles.name} numberOfLines={1}>
        {name}
      </Text>
      {cardId !== null && <Icon name="chevron-forward" size={space.xl} color={colors.textMuted} />}
    </>
  );
  return cardId === null ? (
    <View accessible aria-label={label} style={styles.row}>
      {content}
    </View>
  ) : (
    <Press
      label={label}
      drawnHeight={touchMin}
      style={(pressed) => [styles.row, pressed && styles.pressed]}
      onPress={() => onPress(cardId)}
    >
      {content}
    </Press>
  );
});

const styles = StyleSheet.create({
  empty: { ...type.caption, color: colors.textDim },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.md, minHeight: touchMin },
  pressed: { opacity: 0.7 },
  name: { ...type.body, flex: 1, color: colors.textBody },
});
