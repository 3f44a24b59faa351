import type { Card, CardKind, EnvironmentCode, Tier } from '@/contract/card';
import type { ShareDraftAnswer } from '@/contract/share';
import { testCard } from '@/find/testAnswers';
import type { AppLang } from '@/i18n/language';

type Names = { en: string; ru: string };
type Creature = {
  /** Also selects the creature's image. */
  genus: string;
  names?: Names;
  family?: string;
  kind?: CardKind;
  finish?: Tier;
  ages: [olderMa: number, youngerMa: number];
  hasFigure?: boolean;
};

function creatureCard({ family, ...creature }: Creature) {
  const { genus, names, kind = 'CONFIRMED', finish, ages, hasFigure } = creature;
  const taxon = { name: genus, vernacularName: names ?? null, family };
  const card = testCard({ kind, finish }, taxon);
  const block = card.confirmed ?? card.reconstructed;
  const url = `/pictures/${genus.toLowerCase()}.large.png`;
  if (block?.silhouette) block.silhouette.files = { raster: [{ url, sizes: '600x600' }] };
  if (block && hasFigure === false) block.silhouette = null;
  const [maxMa, minMa] = ages;
  if (card.confirmed?.locality) Object.assign(card.confirmed.locality, { maxMa, minMa });
  const age = card.reconstructed?.basis?.age;
  if (age) Object.assign(age, { bottomMa: maxMa, topMa: minMa });
  return card;
}

const mammoth: Creature = {
  genus: 'Mammuthus',
  names: { en: 'Woolly mammoth', ru: 'Шерстистый мамонт' },
  ages: [0.05, 0.012],
  finish: 'RARE',
};
const ammonite: Creature = {
  genus: 'Perisphinctes',
  names: { en: 'Ammonite', ru: 'Аммонит' },
  ages: [163, 152],
  finish: 'UNCOMMON',
};

type Sample = Partial<Omit<ShareDraftAnswer, 'card'>> & { card: Card };

/** One shared image of each kind. */
export const shareDrafts: Record<string, (lang: AppLang) => Sample> = {
  find: (lang) => inWords(lang, ammonite, 'find.env', { env: 'MARINE_SHALLOW' }),
  reconstruction: (lang) =>
    inWords(
      lang,
      {
        genus: 'Diplodocus',
        family: 'Diplodocidae',
        names: { en: 'Diplodocus', ru: 'Диплодок' },
        kind: 'INFERRED',
        ages: [154, 150],
      },
      'recon.env',
      { env: 'COASTAL_DELTAIC' },
    ),
  rock: (lang) => ({
    card: testCard({
      track: 'STRATUM',
      stratum: {
        epoch: { label: 'Late Jurassic', topMa: 145, bottomMa: 163.5 },
        rock: 'limestone',
        rockKey: 'LIMESTONE',
        environment: 'MARINE_SHALLOW',
      },
    }),
    phrase: {
      case: 'layer.age',
      params: { name: { en: 'Limestone', ru: 'Известняк' }[lang], ageMa: 154 },
    },
  }),
  gift: (lang) => ({
    ...inWords(lang, mammoth, 'gifted.age'),
    ribbon: { kind: 'gift', from: { en: 'Amber Heron', ru: 'Янтарная цапля' }[lang] },
  }),
  trade: (lang) => ({
    ...inWords(
      lang,
      {
        genus: 'Olenoides',
        names: { en: 'Trilobite', ru: 'Трилобит' },
        ages: [508, 505],
        finish: 'VERY_RARE',
      },
      'traded.age',
    ),
    ribbon: { kind: 'trade', from: null },
  }),
  longName: (lang) => ({
    ...inWords(
      lang,
      {
        genus: 'Parasaurolophus',
        names: {
          en: 'Long-crested duck-billed dinosaur',
          ru: 'Длинногребневый утконосый динозавр',
        },
        kind: 'INFERRED',
        ages: [76.5, 73],
        finish: 'SINGULAR',
      },
      'recon.env',
      { env: 'COASTAL_DELTAIC' },
    ),
    place: {
      name: {
        en: 'Meadows behind the old railway station',
        ru: 'Луга за старой железнодорожной станцией',
      }[lang],
    },
    domain: 'play.example.com',
  }),
  noFigure: (lang) =>
    inWords(
      lang,
      { genus: 'Mesolimulus', family: 'Limulidae', ages: [152, 148], hasFigure: false },
      'find.bare',
    ),
  album: (lang) => ({
    ...inWords(lang, { ...ammonite, finish: 'SINGULAR' }, 'album.doneVolume', {
      album: { en: 'Jurassic sea', ru: 'Юрское море' }[lang],
      volume: 2,
      done: 6,
      total: 6,
    }),
    place: null,
  }),
  week: (lang) => ({
    ...inWords(lang, mammoth, 'week.oldest', { count: 14 }),
    place: null,
  }),
};

function inWords(
  lang: AppLang,
  creature: Creature,
  phrase: string,
  params: ShareDraftAnswer['phrase']['params'] & { env?: EnvironmentCode } = {},
): Sample {
  const [older, younger] = creature.ages;
  const name = creature.names?.[lang] ?? creature.genus;
  return {
    card: creatureCard(creature),
    phrase: { case: phrase, params: { name, ageMa: (older + younger) / 2, ...params } },
  };
}

export const shareDraft = (lang: AppLang, sample: Sample): ShareDraftAnswer => ({
  fallbackLink: 'https://example.com/',
  locale: lang,
  variantKey: 'sample',
  playerName: { en: 'Wandering Dragonfly', ru: 'Странствующая стрекоза' }[lang],
  phrase: { case: 'find.bare', params: {} },
  place: { name: { en: 'Willow Park', ru: 'Ивовый парк' }[lang] },
  month: '2026-10',
  ribbon: null,
  domain: null,
  ...sample,
});
