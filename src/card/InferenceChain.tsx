import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { eraChipHeight } from '@/cards/cardMeasures';
import { Icon } from '@/foundation/ui/Icon';
import { silent } from '@/foundation/ui/silent';
import { Text } from '@/foundation/ui/Text';
import { radius, space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

type ChainProps = { inputs: readonly ReactElement[]; conclusion: string };

const arrowSize = 16;

/** What is known, and what follows from it. */
export const InferenceChain = ({ inputs, conclusion }: ChainProps) => (
  <View style={styles.chain}>
    <View style={styles.inputs}>
      {inputs.map((input, index) => (
        // The sign wraps together with what it adds: no line ends with it.
        <View key={input.key} style={styles.input}>
          {index > 0 && (
            <Text style={styles.plus} {...silent}>
              +
            </Text>
          )}
          {input}
        </View>
      ))}
    </View>
    <Icon name="arrow-down-outline" size={arrowSize} color={colors.inferredInk} />
    <Text style={styles.conclusion}>{conclusion}</Text>
  </View>
);

type InputProps = {
  label: string;
  /** Filled, for a chain that stands on a plate. */
  plate?: boolean;
};

export const InferenceInput = ({ label, plate = false }: InputProps) => (
  <View style={[styles.chip, plate ? styles.filled : styles.outlined]}>
    <Text style={styles.label} numberOfLines={1}>
      {label}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  chain: { gap: space.sm },
  inputs: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm },
  input: { flexDirection: 'row', alignItems: 'center', gap: space.sm, maxWidth: '100%' },
  plus: { ...type.readoutSm, color: colors.textDim },
  conclusion: { ...type.body, color: colors.textBody },
  chip: {
    flexShrink: 1,
    justifyContent: 'center',
    minHeight: eraChipHeight,
    paddingHorizontal: space.sm,
    borderRadius: radius.sm,
  },
  outlined: { borderWidth: stroke.hair, borderColor: colors.border },
  filled: { backgroundColor: colors.surfaceMuted },
  label: { ...type.readoutSm, color: colors.textBody },
});
