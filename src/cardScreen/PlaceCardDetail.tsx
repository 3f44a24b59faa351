import { useRouter } from 'expo-router';
import { memo, useCallback, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { LatLng } from '@/contract/calls';
import type { Card } from '@/contract/card';
import { compassShortI18nKey } from '@/foundation/compassPoint';
import { soundUiTick } from '@/foundation/sounds';
import { Heading } from '@/foundation/ui/Heading';
import { Icon } from '@/foundation/ui/Icon';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { openExternalUrl } from '@/journal/externalUrlActions';
import { space, touchMin } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { CardPlate } from './CardPlate';
import { CardSourcesBlock } from './CardSourcesBlock';
import { CardTypeChip } from './CardTypeChip';
import { cardBody } from './cardBodyStyles';
import { PaleoDriftBlock } from './PaleoDriftBlock';
import { type PlaceFindRow, placeDetail } from './placeDetail';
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

type Props = {
  title: string;
  rows: readonly PlaceFindRow[];
  emptyText: string;
  onPressFind: (cardId: string) => void;
};

const PlaceFindsList = memo(function PlaceFindsList(props: Props) {
  const { title, rows, emptyText, onPressFind } = props;
  return (
    <CardPlate title={title}>
      {rows.length === 0 ? (
        <Text style={styles.empty}>{emptyText}</Text>
      ) : (
        <View>
          {rows.map((row) => (
            <FindRow key={row.key} row={row} onPress={onPressFind} />
          ))}
        </View>
      )}
    </CardPlate>
  );
});

type RowProps = { row: PlaceFindRow; onPress: (cardId: string) => void };

const FindRow = memo(function FindRow({ row, onPress }: RowProps) {
  const { name, kind, kindLabel, cardId } = row;
  const label = `${name}, ${kindLabel}`;
  const content = (
    <>
      <View aria-hidden>
        <CardTypeChip kind={kind} a11yLabel={kindLabel} />
      </View>
      <Text style={styles.name} numberOfLines={1}>
        {name}
      </Text>
      {cardId !== null && <Icon name="chevron-forward" size={space.xl} color={colors.textMuted} />}
    </>
  );
  return cardId === null ? (
    <View accessible aria-label={label} style={styles.row}>
      {content}
    </View>
  ) : (
    <Press
      label={label}
      drawnHeight={touchMin}
      style={(pressed) => [styles.row, pressed && styles.pressed]}
      onPress={() => onPress(cardId)}
    >
      {content}
    </Press>
  );
});

const styles = StyleSheet.create({
  unnamed: { ...type.readoutLg, color: colors.textMuted },
  empty: { ...type.caption, color: colors.textDim },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.md, minHeight: touchMin },
  pressed: { opacity: 0.7 },
  name: { ...type.body, flex: 1, color: colors.textBody },
});
