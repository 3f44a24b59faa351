import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { Press } from '@/foundation/ui/Press';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { Text } from '@/foundation/ui/Text';
import { useTimeout } from '@/foundation/useTimeout';
import { duration, radius, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { homeCall } from '@/tokens/screens';

type HoursProps = {
  hour: number;
  minHour: number;
  maxHour: number;
  onSelect: (hour: number) => void;
};
type Props = HoursProps & { visible: boolean; onClose: () => void };

const { columns, chipHeight, gap } = homeCall.hourSheet;

/** Lets the player choose the hour of the walk call. */
export function WalkCallHourSheet({ visible, onClose, ...props }: Props) {
  const { t } = useTranslation();
  return (
    <SheetModal
      visible={visible}
      title={t('call.profile.hourPickerTitle')}
      logName="walk-call-hour"
      onDismiss={onClose}
    >
      {(close) => <Hours {...props} onChosen={close} />}
    </SheetModal>
  );
}

function Hours({
  hour,
  minHour,
  maxHour,
  onSelect,
  onChosen,
}: HoursProps & { onChosen: () => void }) {
  const { t } = useTranslation();
  const [picked, setPicked] = useState<number | null>(null);
  // Show the choice for a short time before the sheet closes.
  useTimeout(onChosen, picked === null ? null : duration.base, picked);

  const hours = Array.from({ length: Math.max(0, maxHour - minHour + 1) }, (_, at) => minHour + at);
  const rows = Array.from({ length: Math.ceil(hours.length / columns) }, (_, row) =>
    Array.from({ length: columns }, (_, column) => hours[row * columns + column] ?? null),
  );
  return (
    <View style={styles.sheet}>
      <Text style={styles.hint}>{t('call.profile.hourPickerHint')}</Text>
      <View style={styles.rows} role="radiogroup">
        {rows.map((row) => (
          <View key={row[0]} style={styles.row}>
            {row.map((each, column) =>
              each === null ? (
                // biome-ignore lint/suspicious/noArrayIndexKey: empty slots never move
                <View key={`empty ${column}`} style={styles.cell} />
              ) : (
                <HourChip
                  key={each}
                  text={t('call.profile.hourValue', { hour: each })}
                  selected={each === (picked ?? hour)}
                  onPress={() => {
                    setPicked(each);
                    if (each !== picked) onSelect(each);
                  }}
                />
              ),
            )}
          </View>
        ))}
      </View>
    </View>
  );
}

type ChipProps = { text: string; selected: boolean; onPress: () => void };

const HourChip = ({ text, selected, onPress }: ChipProps) => (
  <Press
    label={text}
    role="radio"
    aria-checked={selected}
    drawnHeight={chipHeight}
    style={[styles.cell, styles.chip, selected && styles.selected]}
    onPress={onPress}
  >
    <Text style={[styles.text, selected && styles.selectedText]} numberOfLines={1}>
      {text}
    </Text>
  </Press>
);

const styles = StyleSheet.create({
  sheet: { gap: space.sm },
  hint: { ...type.body, color: colors.textMuted },
  rows: { gap, marginTop: space.sm },
  row: { flexDirection: 'row', gap },
  cell: { flex: 1, height: chipHeight },
  chip: {
    alignItems: 'center',
    borderRadius: radius.sm,
    backgroundColor: colors.surfaceMuted,
  },
  selected: { backgroundColor: colors.text },
  text: { ...type.bodyStrong, fontVariant: ['tabular-nums'], color: colors.text },
  selectedText: { color: colors.bg },
});
