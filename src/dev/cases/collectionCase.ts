import {
  type AlbumSlot,
  type CollectionAnswer,
  collectionAnswer,
  type OtherAlbum,
} from '@/contract/album';
import type { Card, CardPlace, EnvironmentCode } from '@/contract/card';
import { complete, type Sparse } from '@/contract/complete';
import { testSilhouette } from '@/find/testAnswers';
import type { AppLang } from '@/i18n/language';

type Told = [taxonId: string, en: string, ru: string, more?: Sparse<AlbumSlot>];

const gold = { state: 'gold' } as const;
const gray = { state: 'gray', name: null, cardId: null } as const;

/** Short names, the longest ones, and every mark that a cell can have. */
const creatures: Told[] = [
  ['mammuthus', 'Woolly mammoth', 'Шерстистый мамонт', { ...gold, studyStep: 3 }],
  ['coelodonta', 'Woolly rhinoceros', 'Шерстистый носорог', { studyStep: 1, studyReady: true }],
  ['megaloceros', 'Giant deer', 'Гигантский олень', { gift: { from: 'Amber Heron' } }],
  ['panthera', 'Cave lion', 'Пещерный лев', { ...gold, gift: { kind: 'trade', from: null } }],
  ['triceratops', 'Triceratops', 'Трицератопс', gray],
  ['parasaurolophus', 'Parasaurolophus', 'Паразауролоф', { studyStep: 2 }],
  ['perisphinctes', 'Ammonite', 'Аммонит', gold],
  ['velociraptor', 'Velociraptor', 'Велоцираптор', gray],
];

export const caseAlbum = {
  key: 'Pleistocene|TERRESTRIAL|EUR',
  intervalKey: 'Pleistocene',
  envFilter: 'TERRESTRIAL',
  region: 'EUR',
  nameQualified: false,
  ageFromMa: 0.129,
  ageToMa: 0.0117,
  widened: false,
} as const;

const cellsIn = (lang: AppLang): Sparse<AlbumSlot>[] =>
  creatures.map(([taxonId, en, ru, more], index) => ({
    position: index + 1,
    taxonId,
    name: { en, ru }[lang],
    silhouette: testSilhouette(taxonId),
    cardId: taxonId,
    ...more,
  }));

const other = (intervalKey: string, more: Partial<OtherAlbum> = {}) => ({
  ...caseAlbum,
  key: `${intervalKey}|MARINE|WORLD`,
  intervalKey,
  envFilter: 'MARINE' as const,
  region: 'WORLD',
  volumeCount: 2,
  currentVolume: 1,
  x: 4,
  y: 12,
  ...more,
});

/** Two albums with the same name, of the same continent. */
const cretaceousLand = (intervalKey: string, ageFromMa: number, ageToMa: number) =>
  other(intervalKey, {
    key: `${intervalKey}|TERRESTRIAL|NOA`,
    envFilter: 'TERRESTRIAL',
    region: 'NOA',
    ageFromMa,
    ageToMa,
  });

const found = {
  firstFoundAt: '2026-05-04T10:00:00Z',
  lastFoundAt: '2026-05-04T10:00:00Z',
  firstLat: 55.75,
  firstLng: 37.6,
};

const rock = (id: string, environment: EnvironmentCode, topMa: number, bottomMa: number) => ({
  ...found,
  id,
  stratum: { epoch: { topMa, bottomMa }, rock: id, rockKey: id, environment },
});

const place = (id: string, more: Partial<CardPlace>): Sparse<Card> => ({
  ...found,
  id,
  place: {
    lat: 55.7512,
    lng: 37.6184,
    environment: 'reef, buildup or bioherm',
    epoch: { topMa: 145, bottomMa: 152 },
    finds: [],
    ...more,
  },
});

/** A collection with an example of everything. */
export const collectionCase = (lang: AppLang): CollectionAnswer =>
  complete(collectionAnswer, {
    totals: { cards: 12 },
    tracks: [
      { track: 'SPECIES' },
      {
        track: 'STRATUM',
        items: [
          rock('LIMESTONE', 'REEF', 145, 152),
          rock('GNEISS_SCHIST', 'METAMORPHIC', 2500, 2800),
          rock('UNHEARD_OF', 'UNKNOWN', 66, 72),
        ],
      },
      {
        track: 'PLACE',
        items: [
          place('named', { placeName: 'Neskuchny Garden' }),
          place('park', { areal: 'PARK', finds: null }),
          place('unknown', { epoch: null, environment: null }),
        ],
      },
    ],
    albums: {
      current: {
        ...caseAlbum,
        currentVolume: 1,
        volumes: [
          { volume: 1, cells: cellsIn(lang) },
          { volume: 2, y: 12, locked: true },
          { volume: 3, y: 12, locked: true },
        ],
        extras: [{ cardId: 'extra', name: { en: 'Dire wolf', ru: 'Ужасный волк' }[lang] }],
      },
      others: [
        other('Late Jurassic', { extras: 2 }),
        other('Middle Ordovician', { currentVolume: null, x: 12 }),
        cretaceousLand('Late Cretaceous', 100.5, 66),
        cretaceousLand('Early Cretaceous', 143.1, 100.5),
      ],
      earlyFinds: { count: 7 },
    },
  });
