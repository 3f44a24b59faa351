import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';
import type { Card } from '@/contract/card';
import { Heading } from '@/foundation/ui/Heading';
import { Text } from '@/foundation/ui/Text';
import { cardBody } from './cardBodyStyles';
import { ReadingsPlate } from './ReadingsPlate';
import { stratumDetail } from './stratumDetail';

export function StratumCardDetail({ detail: card }: { detail: Card }) {
  const { t, i18n } = useTranslation();
  const { name, interval, story, age, rows } = useMemo(
    () => stratumDetail(t, card, i18n.language),
    [t, card, i18n.language],
  );
  return (
    <View>
      <Heading style={cardBody.name}>{name}</Heading>
      {interval && <Text style={cardBody.subtitle}>{interval}</Text>}
      <Text style={cardBody.story}>{story}</Text>
      <View style={cardBody.plates}>
        <ReadingsPlate title={t('card.block.readings')} age={age} rows={rows} />
      </View>
    </View>
  );
}
