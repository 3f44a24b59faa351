import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { eraChipHeight } from '@/cards/cardMeasures';
import type { EraToken } from '@/cards/eras';
import { Text } from '@/foundation/ui/Text';
import { optionalLabel } from '@/i18n/optionalLabel';
import { radius, space } from '@/tokens/layout';
import { type } from '@/tokens/palette';

export const EraChip = memo(function EraChip({ era }: { era: EraToken }) {
  const { t } = useTranslation();
  const name = optionalLabel(t, era.i18nKey);
  const ink = { color: era.ink };
  return (
    <View
      accessible
      aria-label={name ?? era.code}
      style={[styles.chip, { backgroundColor: era.wash }]}
    >
      <Text style={[type.tick, ink]}>{era.code}</Text>
      {name && (
        <Text style={[styles.name, ink]} numberOfLines={1}>
          {name}
        </Text>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs,
    minHeight: eraChipHeight,
    paddingHorizontal: space.sm,
    borderRadius: radius.sm,
  },
  name: { ...type.caption, flexShrink: 1 },
});
