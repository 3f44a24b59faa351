import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/foundation/ui/Text';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import type { CardDetailPending } from './cardDetailPending';
import type { Basis, CreatureDetail } from './creatureDetail';
import { EraChip } from './EraChip';
import { InferenceInput } from './InferenceChain';

// What both layouts of a creature's card have in common.

export const inferenceInputs = ({ era, setting }: Basis, plate = false) => [
  <EraChip key="era" era={era} />,
  ...(setting ? [<InferenceInput key="setting" label={setting} plate={plate} />] : []),
];

/** The details are on their way, and until when. */
export function PendingNote({ pending }: { pending: CardDetailPending }) {
  const { t } = useTranslation();
  const { bodyKey, readyKey, readyTime } = pending;
  return (
    <View style={styles.notes}>
      <Text style={styles.body}>{t(bodyKey)}</Text>
      {readyKey && <Text style={styles.ready}>{t(readyKey, { time: readyTime })}</Text>}
    </View>
  );
}

/** Under the moment of the find: where its weather comes from, and the layer that lies nearby. */
export function MomentNotes({ detail }: { detail: CreatureDetail }) {
  const { weatherSource, nearLayer } = detail;
  if (!weatherSource && !nearLayer) return null;
  return (
    <View style={styles.notes}>
      {weatherSource && <Text style={styles.source}>{weatherSource}</Text>}
      {nearLayer && <Text style={styles.near}>{nearLayer}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  notes: { gap: space.xs },
  body: { ...type.body, color: colors.textBody },
  ready: { ...type.readoutSm, color: colors.textMuted },
  source: { ...type.attribution, color: colors.textDim },
  near: { ...type.caption, color: colors.textDim },
});
