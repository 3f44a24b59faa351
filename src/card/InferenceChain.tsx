import { StyleSheet, View } from 'react-native';
import { eraChipHeight } from '@/cards/cardMeasures';
import { Icon } from '@/foundation/ui/Icon';
import { silent } from '@/foundation/ui/silent';
import { Text } from '@/foundation/ui/Text';
import { radius, space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import type { Basis } from './creatureDetail';
import { EraChip } from './EraChip';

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
          <Text style={styles.plus} {...silent}>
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
});
