import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { AgeRange } from '@/cards/cardAge';
import { cardScreen } from '@/tokens/screens';
import { AgeScale } from './AgeScale';
import { CardPlate } from './CardPlate';
import { ReadoutTable } from './ReadoutTable';
import type { ReadoutTableRow } from './readoutTableRow';

type Props = { title: string; age: AgeRange | null; rows: readonly ReadoutTableRow[] };

/** The measured values: the age on its scale, the others as rows. */
export function ReadingsPlate({ title, age, rows }: Props) {
  const { t } = useTranslation();
  return (
    <CardPlate title={title}>
      {age && (
        <View style={styles.scale}>
          <AgeScale {...age} />
        </View>
      )}
      <ReadoutTable bare rows={rows} noValue={t('card.noValue')} />
    </CardPlate>
  );
}

const { scaleGap, titleGap } = cardScreen.plate;

const styles = StyleSheet.create({ scale: { marginBottom: scaleGap - titleGap } });
