import { dominantEra } from '@/cards/cardAge';
import type { PosterContent } from '@/cards/cardPosters';
import { ERA_ORDER, eras } from '@/cards/eras';
import type { AppLang } from '@/i18n/language';
import type { Translate } from '@/i18n/translate';
import { inTurn, tiers } from './sampleNames';

const aged = (olderMa: number, youngerMa: number) => {
  const age = { olderMa, youngerMa };
  return { age, era: dominantEra(age) };
};

/** An image from the local game server. */
const figure = (name: string) => `/pictures/${name}.large.png`;

const creature = {
  track: 'SPECIES',
  kind: 'CONFIRMED',
  finish: 'COMMON',
  copies: 1,
} as const;

/** The same creature in every tier, to compare the tiers. */
export const everyTier = (lang: AppLang): PosterContent[] =>
  tiers.map((finish) => ({
    ...creature,
    ...aged(163, 152),
    finish,
    name: { en: 'Ammonite', ru: 'Аммонит' }[lang],
    subtitle: 'Perisphinctes',
    silhouetteUrl: figure('perisphinctes'),
  }));

/** Every kind of card, with short and long names. */
export function everyKind(lang: AppLang, t: Translate): PosterContent[] {
  const say = (en: string, ru: string) => ({ en, ru })[lang];
  const rock = { ...creature, kind: 'INFERRED', track: 'STRATUM' } as const;
  const place = { ...creature, track: 'PLACE' } as const;
  const parts = {
    ...creature,
    ...aged(76, 73),
    name: t('celebrate.find.partName'),
    silhouetteUrl: figure('parasaurolophus'),
  };
  return [
    {
      ...creature,
      ...aged(0.05, 0.01),
      finish: 'RARE',
      name: say('Woolly mammoth', 'Шерстистый мамонт'),
      subtitle: 'Mammuthus primigenius',
      latinName: 'Mammuthus',
      silhouetteUrl: figure('mammuthus'),
      copies: 12,
      studyStep: 2,
    },
    {
      ...creature,
      ...aged(154, 150),
      kind: 'INFERRED',
      finish: 'UNCOMMON',
      name: say('Diplodocus', 'Диплодок'),
      subtitle: 'Diplodocus longus',
      silhouetteUrl: figure('diplodocus'),
      copies: 2,
      studyStep: 1,
    },
    {
      ...creature,
      ...aged(508, 505),
      finish: 'VERY_RARE',
      seal: true,
      name: say('Trilobite', 'Трилобит'),
      subtitle: 'Olenoides',
      silhouetteUrl: figure('olenoides'),
      copies: 3,
      studyStep: 3,
    },
    {
      ...creature,
      ...aged(60, 50),
      kind: 'INFERRED',
      finish: 'UNCOMMON',
      name: say('Ginkgo', 'Гинкго'),
      subtitle: 'Ginkgo',
      silhouetteUrl: figure('ginkgo'),
      extant: true,
      copies: 4,
    },
    {
      ...creature,
      ...aged(152, 148),
      finish: 'SINGULAR',
      seal: true,
      name: say('Pterodactyl', 'Птеродактиль'),
      subtitle: 'Pterodactylus',
      silhouetteUrl: figure('pterodactylus'),
      copies: 5,
      studyStep: 1,
    },
    {
      ...creature,
      ...aged(152, 148),
      name: 'Mesolimulus',
      nameIsLatin: true,
      subtitle: 'Merostomata',
      placeName: say('Solnhofen', 'Зольнхофен'),
    },
    {
      ...rock,
      ...aged(163, 157),
      name: say('Limestone', 'Известняк'),
      subtitle: say('Warm shallow sea', 'Тёплое мелкое море'),
      copies: 4,
    },
    { ...rock, ...aged(1600, 1400), finish: 'SINGULAR', name: say('Granite', 'Гранит') },
    {
      ...place,
      ...aged(310, 305),
      name: say('The old quarry', 'Старый карьер'),
      subtitle: '55.7512, 37.6184',
      placeGenera: 12,
    },
    {
      ...place,
      era: eras.UNKNOWN,
      age: null,
      name: say('Park', 'Парк'),
      subtitle: '51.5074, -0.1278',
    },
    { ...parts, assembly: { done: 2, total: 5 }, copies: 2 },
    { ...parts, assembly: { done: 5, total: 12 }, kind: 'INFERRED' },
    { ...creature, ...aged(440, 425), name: say('Not yet', 'Ещё нет'), state: 'unset' },
  ];
}

/** Every colour of the geological time scale, with alternating tiers. */
export const everyEra = (t: Translate): PosterContent[] =>
  ERA_ORDER.map((key, index) => ({
    ...creature,
    ...aged(eras[key].startMa, eras[key].endMa),
    kind: index % 2 === 0 ? 'INFERRED' : 'CONFIRMED',
    finish: inTurn(tiers, index),
    name: t(eras[key].i18nKey),
    subtitle: 'Ammonites',
    latinName: 'Ammonites',
    silhouetteUrl: figure('perisphinctes'),
  }));
