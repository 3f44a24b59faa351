import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { eraChipHeight } from '@/cards/cardMeasures';
import type { EraToken } from '@/cards/eras';
import { Icon } from '@/foundation/ui/Icon';
import { Text } from '@/foundation/ui/Text';
import { optionalLabel } from '@/i18n/optionalLabel';
import { radius, space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import type { Basis } from './creatureDetail';

type Props = {
  basis: Basis;
  /** Set this on a plate, where outlines would be invisible. */
  plate?: boolean;
};

const arrowSize = 16;

/** The known facts about a place, and the conclusion from them. */
export const InferenceChain = ({ basis, plate = false }: Props) => (
  <View style={styles.chain}>
    <View style={styles.inputs}>
      <EraChip era={basis.era} />
      {basis.setting && (
        // Keeps the plus sign on the same line as the fact that follows it.
        <View style={styles.added}>
          <Text style={styles.plus} aria-hidden>
            +
          </Text>
          <View style={[styles.chip, plate ? styles.filled : styles.outlined]}>
            <Text style={styles.setting}>{basis.setting}</Text>
          </View>
        </View>
      )}
    </View>
    <Icon name="arrow-down-outline" size={arrowSize} color={colors.inferredInk} />
    <Text style={styles.conclusion}>{basis.conclusion}</Text>
  </View>
);

const EraChip = memo(function EraChip({ era }: { era: EraToken }) {
  const { t } = useTranslation();
  const name = optionalLabel(t, era.i18nKey);
  const ink = { color: era.ink };
  return (
    <View
      accessible
      aria-label={name ?? era.code}
      style={[styles.eraChipChip, { backgroundColor: era.wash }]}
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
  chain: { gap: space.sm },
  inputs: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm },
  added: { flexDirection: 'row', alignItems: 'center', gap: space.sm, maxWidth: '100%' },
  plus: { ...type.readoutSm, color: colors.textDim },
  chip: {
    flexShrink: 1,
    justifyContent: 'center',
    minHeight: eraChipHeight,
    paddingHorizontal: space.sm,
    paddingVertical: space.xs / 2,
    borderRadius: radius.sm,
  },
  outlined: { borderWidth: stroke.hair, borderColor: colors.border },
  filled: { backgroundColor: colors.surfaceMuted },
  setting: { ...type.readoutSm, color: colors.textBody },
  conclusion: { ...type.body, color: colors.textBody },
  eraChipChip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs,
    minHeight: eraChipHeight,
    paddingHorizontal: space.sm,
    borderRadius: radius.sm,
  },
  name: { ...type.caption, flexShrink: 1 },
});
