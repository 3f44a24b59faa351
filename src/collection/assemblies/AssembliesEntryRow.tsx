import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { radius, space, touchMin } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

const assembliesEntryRowHeight = touchMin;
const chevron = 20;

type Props = { count: number | null; onPress: () => void };

/** Opens the list of creatures with missing parts. */
export const AssembliesEntryRow = memo(function AssembliesEntryRow({ count, onPress }: Props) {
  const { t } = useTranslation();
  const title = t('assemblies.entryCollection');
  const value = count === null ? t('card.noValue') : String(count);
  return (
    <Press label={`${title}: ${value}`} drawnHeight={assembliesEntryRowHeight} onPress={onPress}>
      <View style={styles.row}>
        <Text style={styles.title} numberOfLines={1}>
          {title}
        </Text>
        <Text style={[styles.count, count === null && styles.unknown]}>{value}</Text>
        <Icon name="chevron-forward" size={chevron} color={colors.textMuted} />
      </View>
    </Press>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: assembliesEntryRowHeight,
    gap: space.md,
    paddingHorizontal: space.md,
    borderRadius: radius.sm,
    backgroundColor: colors.surfaceMuted,
  },
  title: { ...type.micro, flex: 1, color: colors.textMuted },
  count: { ...type.readout, color: colors.text },
  unknown: { color: colors.noDataInk },
});
