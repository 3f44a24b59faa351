import { useRouter } from 'expo-router';
import { useCallback, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { LatLng } from '@/contract/calls';
import type { Card } from '@/contract/card';
import { compassShortI18nKey } from '@/foundation/compassPoint';
import { soundUiTick } from '@/foundation/sounds';
import { Heading } from '@/foundation/ui/Heading';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Text } from '@/foundation/ui/Text';
import { openExternalUrl } from '@/journal/externalUrlActions';
import { colors, type } from '@/tokens/palette';
import { CardSourcesBlock } from './CardSourcesBlock';
import { cardBody } from './cardBodyStyles';
import { PaleoDriftBlock } from './PaleoDriftBlock';
import { PlaceFindsList } from './PlaceFindsList';
import { placeDetail } from './placeDetail';
import { ReadingsPlate } from './ReadingsPlate';
import { showOnMap } from './showOnMapActions';

export function PlaceCardDetail({ detail: card }: { detail: Card }) {
  const { t, i18n } = useTranslation();
  const router = useRouter();
  const { place, headline, subtitle, paleo, rows, finds, sources } = useMemo(
    () => placeDetail(t, card, i18n.language),
    [t, card, i18n.language],
  );
  const openFind = useCallback(
    (id: string) => {
      soundUiTick();
      router.navigate({ pathname: '/card/[id]', params: { id } });
    },
    [router],
  );
  const openAll = useCallback(() => {
    soundUiTick();
    router.navigate('/data-sources');
  }, [router]);
  return (
    <View>
      <Heading style={headline.named ? cardBody.name : styles.unnamed}>{headline.text}</Heading>
      {subtitle && (
        <Text style={cardBody.subtitle} numberOfLines={2}>
          {subtitle}
        </Text>
      )}
      <View style={cardBody.plates}>
        <PaleoDriftBlock
          title={t('card.field.paleoPosition')}
          titleGlossaryKey="paleoPosition"
          reading={paleo?.reading ?? null}
          notes={paleo?.notes ?? []}
          modelText={paleo?.model ?? null}
          emptyText={paleo ? null : t('place.empty.paleo')}
          northLabel={t(compassShortI18nKey(0))}
        />
        <ReadingsPlate title={t('place.block.readings')} age={place.age} rows={rows} />
        {finds && (
          <PlaceFindsList
            title={t('place.block.finds', { count: finds.length })}
            rows={finds}
            emptyText={t('place.empty.finds')}
            onPressFind={openFind}
          />
        )}
        {place.at && <MapKey at={place.at} />}
        <CardSourcesBlock
          title={t('attribution.title')}
          rows={sources}
          allLabel={t('attribution.allSources')}
          note={t('attribution.note')}
          onOpenAll={openAll}
          onOpenUrl={openSource}
        />
      </View>
    </View>
  );
}

function MapKey({ at }: { at: LatLng }) {
  const { t } = useTranslation();
  return (
    <KeyButton
      variant="secondary"
      icon="map-outline"
      label={t('assemblies.onMap')}
      onPress={() => {
        soundUiTick();
        showOnMap(at);
      }}
    />
  );
}

function openSource(url: string): void {
  soundUiTick();
  void openExternalUrl(url);
}

const styles = StyleSheet.create({ unnamed: { ...type.readoutLg, color: colors.textMuted } });
