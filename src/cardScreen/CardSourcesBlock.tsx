import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { tableLabelWidth, tableRowGap } from '@/cards/cardMeasures';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { CardPlate } from './CardPlate';
import type { CardSourceRow } from './sourceRows';

type Props = {
  title: string;
  rows: readonly CardSourceRow[];
  allLabel: string;
  note?: string | null;
  onOpenAll: () => void;
  onOpenUrl: (url: string) => void;
};

const linkIcon = 14;

export const CardSourcesBlock = memo(function CardSourcesBlock(props: Props) {
  const { title, rows, allLabel, note, onOpenAll, onOpenUrl } = props;
  return (
    <CardPlate title={title}>
      <View style={styles.rows}>
        {rows.map((row) => (
          <SourceRow key={row.key} row={row} onOpenUrl={onOpenUrl} />
        ))}
        <Press
          label={allLabel}
          drawnHeight={lineHeight.body}
          style={styles.all}
          onPress={onOpenAll}
        >
          <Text style={styles.allLabel}>{allLabel}</Text>
          <Icon name="chevron-forward" size={space.xl} color={colors.textMuted} />
        </Press>
        {note && <Text style={styles.note}>{note}</Text>}
      </View>
    </CardPlate>
  );
});

type RowProps = { row: CardSourceRow; onOpenUrl: (url: string) => void };

const SourceRow = memo(function SourceRow({ row, onOpenUrl }: RowProps) {
  const { label, value, url, a11yLabel } = row;
  const content = (
    <>
      <Text style={styles.label}>{label}</Text>
      <Text style={styles.value}>{value}</Text>
      {url && <Icon name="open-outline" size={linkIcon} color={colors.textDim} />}
    </>
  );
  return url ? (
    <Press
      role="link"
      label={`${label}: ${value}. ${a11yLabel}`}
      drawnHeight={lineHeight.caption}
      style={styles.row}
      onPress={() => onOpenUrl(url)}
    >
      {content}
    </Press>
  ) : (
    <View accessible aria-label={`${label}: ${value}`} style={styles.row}>
      {content}
    </View>
  );
});

const styles = StyleSheet.create({
  rows: { gap: tableRowGap },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: space.md },
  label: { ...type.micro, width: tableLabelWidth, color: colors.textMuted },
  value: { ...type.caption, flex: 1, color: colors.textBody },
  all: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  allLabel: { ...type.bodyStrong, color: colors.accent },
  note: { ...type.caption, color: colors.textDim },
});
