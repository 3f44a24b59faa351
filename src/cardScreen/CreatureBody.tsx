import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/foundation/ui/Text';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { AssemblyParts } from './AssemblyParts';
import { CardFinishLines } from './CardFinishLines';
import { CardMomentStamp } from './CardMomentStamp';
import { CardPlate } from './CardPlate';
import { CardStudyPlate } from './CardStudyPlate';
import { CreatureNames } from './CreatureNames';
import { cardBody } from './cardBodyStyles';
import type { CreatureDetail } from './creatureDetail';
import { InferenceChain } from './InferenceChain';
import { MomentNotes } from './MomentNotes';
import { PendingNote } from './PendingNote';
import { ReadingsPlate } from './ReadingsPlate';
import { ReadoutTable } from './ReadoutTable';
import type { RevealedCardResult } from './revealedCardResult';

type Props = { result: RevealedCardResult; detail: CreatureDetail };

/** The blocks of a creature's card, shown under its poster. */
export function CreatureBody({ result, detail }: Props) {
  const { t } = useTranslation();
  const { card, assembly, find, study } = result;
  const { age, relative, readings, moment } = detail;
  const noValue = t('card.noValue');
  return (
    <View>
      <View style={styles.words}>
        <CreatureNames {...detail} />
        <CardFinishLines face={detail.finish} kind={detail.face.kind} gift={card.gift} />
        {relative && (
          <Text style={styles.note}>{t('card.silhouetteFamily', { name: relative })}</Text>
        )}
      </View>
      <View style={cardBody.plates}>
        {study && <CardStudyPlate {...study} />}
        <ReadingsPlate title={t('card.block.readings')} age={age} rows={readings} />
        {assembly && (
          <CardPlate title={t('part.event.label')} titleGlossaryKey="resolved">
            <AssemblyParts parts={assembly.parts} />
          </CardPlate>
        )}
        <KnownByPlate detail={detail} />
        {moment.length > 0 && (
          <CardPlate
            title={t('card.block.myFind')}
            titleAccessory={find?.moment && <CardMomentStamp moment={find.moment} />}
          >
            <ReadoutTable bare rows={moment} noValue={noValue} />
            <MomentNotes detail={detail} />
          </CardPlate>
        )}
      </View>
    </View>
  );
}

function KnownByPlate({ detail: { pending, provenance, basis } }: { detail: CreatureDetail }) {
  const { t } = useTranslation();
  if (pending) {
    return (
      <CardPlate title={t(pending.titleKey)}>
        <PendingNote pending={pending} />
      </CardPlate>
    );
  }
  if (provenance) {
    return (
      <CardPlate title={t('card.block.provenance')} titleGlossaryKey="provenance" rail="solid">
        <ReadoutTable bare rows={provenance} noValue={t('card.noValue')} />
      </CardPlate>
    );
  }
  if (!basis) return null;
  return (
    <CardPlate title={t('card.block.basis')} rail="dashed">
      <InferenceChain plate basis={basis} />
    </CardPlate>
  );
}

const styles = StyleSheet.create({
  words: { gap: space.lg },
  note: { ...type.caption, color: colors.textDim },
});
