import { StyleSheet, View } from 'react-native';
import { space, stroke } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { BlockTitle } from './BlockTitle';
import type { Basis } from './creatureDetail';
import { EvidenceFrame } from './EvidenceFrame';
import { InferenceChain } from './InferenceChain';

type Props = { title: string; basis: Basis };

/** The reasons why a creature could have lived here. */
export const InferenceBlock = ({ title, basis }: Props) => (
  <EvidenceFrame dashed color={colors.inferredInk}>
    <View style={styles.block}>
      <BlockTitle title={title} style={styles.title} />
      <View style={styles.rule} />
      <InferenceChain basis={basis} />
    </View>
  </EvidenceFrame>
);

const styles = StyleSheet.create({
  block: { gap: space.sm },
  title: { color: colors.textMuted },
  rule: { height: stroke.hair, backgroundColor: colors.hairline },
});
