import { useState } from 'react';
import { I18nextProvider } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { Tier } from '@/api/records/card';
import { CardPoster, type CardPosterProps } from '@/cards/CardPoster';
import { CardPosterSkeleton } from '@/cards/CardPosterSkeleton';
import { ERA_ORDER, eras } from '@/cards/eras';
import { space } from '@/foundation/tokens/layout';
import { colors, type } from '@/foundation/tokens/palette';
import { i18n } from '@/i18n/i18n';
import { sampleFigures } from './sampleFigures';

type Sample = Omit<CardPosterProps, 'width'>;

const tiers: Tier[] = ['COMMON', 'UNCOMMON', 'RARE', 'VERY_RARE', 'SINGULAR'];
const widths = [290, 243, 160];

const creature = {
  track: 'SPECIES',
  kind: 'CONFIRMED',
  finish: 'COMMON',
  copies: 1,
  age: { olderMa: 157, youngerMa: 152 },
} as const;

const names = {
  en: [
    ['Ammonite', 'Ammonites', 'ammonite', 'JURASSIC'],
    ['Long-necked whale lizard', 'Diplodocus', 'diplodocus', 'CRETACEOUS'],
    ['Trilobite', 'Phacops', 'trilobite', 'DEVONIAN'],
    ['Woolly mammoth', 'Mammuthus primigenius', 'mammoth', 'QUATERNARY'],
    ['Wing finger', 'Pterodactylus', 'pterodactylus', 'TRIASSIC'],
  ],
  ru: [
    ['Аммонит', 'Ammonites', 'ammonite', 'PERMIAN'],
    ['Длинношеий ящер', 'Diplodocus', 'diplodocus', 'PALEOGENE'],
    ['Трилобит', 'Phacops', 'trilobite', 'ORDOVICIAN'],
    ['Шерстистый мамонт', 'Mammuthus primigenius', 'mammoth', 'NEOGENE'],
    ['Птеродактиль', 'Pterodactylus', 'pterodactylus', 'CARBONIFEROUS'],
  ],
} as const;

const byTier = (lang: 'en' | 'ru'): Sample[] =>
  names[lang].map(([name, latin, figure, era], index) => ({
    ...creature,
    kind: index % 2 === 0 ? 'CONFIRMED' : 'INFERRED',
    finish: tiers[index] ?? 'COMMON',
    seal: index > 1,
    name,
    subtitle: latin,
    latinName: latin,
    silhouetteAsset: sampleFigures[figure],
    era: eras[era],
    extant: index === 3,
    copies: index + 1,
    studyStep: index % 4,
  }));

const byKind = (lang: 'en' | 'ru'): Sample[] => {
  const ru = lang === 'ru';
  const rock = { ...creature, kind: 'INFERRED', track: 'STRATUM' } as const;
  const place = { ...creature, track: 'PLACE' } as const;
  const parts = {
    ...creature,
    name: ru ? 'Часть существа' : 'Part of a creature',
    era: eras.CRETACEOUS,
    silhouetteAsset: sampleFigures.parasaurolophus,
  };
  return [
    {
      ...rock,
      name: ru ? 'Известняк' : 'Limestone',
      subtitle: ru ? 'Тёплое мелкое море' : 'Warm shallow sea',
      era: eras.JURASSIC,
      copies: 4,
    },
    { ...rock, name: ru ? 'Гранит' : 'Granite', era: eras.MESOPROTEROZOIC, finish: 'SINGULAR' },
    {
      ...place,
      name: ru ? 'Старый карьер' : 'The old quarry',
      subtitle: '55.7512, 37.6184',
      era: eras.CARBONIFEROUS,
      placeGenera: 12,
    },
    { ...place, name: ru ? 'Парк' : 'Park', era: eras.UNKNOWN, age: null },
    { ...parts, assembly: { done: 2, total: 5 }, copies: 2 },
    { ...parts, assembly: { done: 5, total: 12 }, kind: 'INFERRED' },
    {
      ...creature,
      name: 'Mesolimulus',
      nameIsLatin: true,
      era: eras.TRIASSIC,
      placeName: ru ? 'Зольнхофен' : 'Solnhofen',
    },
    { ...creature, name: ru ? 'Ещё нет' : 'Not yet', era: eras.SILURIAN, state: 'unset' },
  ];
};

const byEra = (lang: 'en' | 'ru'): Sample[] =>
  ERA_ORDER.map((key, index) => ({
    ...creature,
    name: i18n.t(eras[key].i18nKey, { lng: lang }),
    subtitle: 'Ammonites',
    era: eras[key],
    finish: tiers[index % tiers.length] ?? 'COMMON',
    silhouetteAsset: sampleFigures.ammonite,
    age: { olderMa: eras[key].startMa, youngerMa: eras[key].endMa },
  }));

/** Every tier, kind of card, width and language side by side, to be looked at. */
export function PosterSheet() {
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
      <InLanguage lang="en" />
      <InLanguage lang="ru" />
    </ScrollView>
  );
}

function InLanguage({ lang }: { lang: 'en' | 'ru' }) {
  const [words] = useState(() => i18n.cloneInstance({ lng: lang }));
  return (
    <I18nextProvider i18n={words}>
      {widths.map((width) => (
        <View key={width} testID={`${lang}-${width}`} style={styles.section}>
          <Text style={styles.title}>{`${lang} · ${width}`}</Text>
          <Posters width={width} samples={[...byTier(lang), ...byKind(lang)]} />
          <CardPosterSkeleton width={width} />
        </View>
      ))}
      <View testID={`${lang}-eras`} style={styles.section}>
        <Posters width={160} samples={byEra(lang)} />
      </View>
    </I18nextProvider>
  );
}

function Posters({ width, samples }: { width: number; samples: Sample[] }) {
  return samples.map((sample) => (
    <CardPoster key={`${sample.name}${sample.kind}`} width={width} {...sample} />
  ));
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.bg },
  content: { padding: space.xxl, gap: space.xxxl },
  section: { flexDirection: 'row', flexWrap: 'wrap', gap: space.lg },
  title: { ...type.title, color: colors.text, width: '100%' },
});
