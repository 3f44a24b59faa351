import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { space, stroke } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { BlockTitle } from './BlockTitle';
import { EvidenceFrame } from './EvidenceFrame';
import { InferenceChain } from './InferenceChain';

type Props = { title: string; inputs: readonly ReactElement[]; conclusion: string };

/** Why a creature is thought to have lived here. */
export const InferenceBlock = ({ title, inputs, conclusion }: Props) => (
  <EvidenceFrame dashed color={colors.inferredInk}>
    <View style={styles.block}>
      <BlockTitle title={title} style={styles.title} />
      <View style={styles.rule} />
      <InferenceChain inputs={inputs} conclusion={conclusion} />
    </View>
  </EvidenceFrame>
);

const styles = StyleSheet.create({
  block: { gap: space.sm },
  title: { color: colors.textMuted },
  rule: { height: stroke.hair, backgroundColor: colors.hairline },
});
