import { emptyTrack } from '@/card/emptyTrack';
import type {
  Album,
  AlbumSlot,
  AlbumVolume,
  CollectionAnswer,
  CollectionTrack,
  OtherAlbum,
} from '@/contract/album';
import type { Card, EnvironmentCode } from '@/contract/card';
import { testSilhouette } from '@/find/testAnswers';
import type { AppLang } from '@/i18n/language';

type Told = [taxonId: string, en: string, ru: string, more?: Partial<AlbumSlot>];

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

const key = 'Pleistocene|TERRESTRIAL|EUR';
const album = {
  key,
  intervalKey: 'Pleistocene',
  envFilter: 'TERRESTRIAL',
  region: 'EUR',
  nameQualified: false,
  ageFromMa: 0.129,
  ageToMa: 0.0117,
  widened: false,
} as const;

function cellsIn(lang: AppLang, whole: boolean): AlbumSlot[] {
  return creatures.map(([taxonId, en, ru, more], index) => ({
    position: index + 1,
    state: 'open',
    taxonId,
    name: { en, ru }[lang],
    silhouette: testSilhouette(taxonId),
    cardId: taxonId,
    studyReady: false,
    ...(whole && more?.state === 'gray' ? {} : more),
  }));
}

function volumesIn(lang: AppLang, whole: boolean): AlbumVolume[] {
  const cells = cellsIn(lang, whole);
  const x = cells.filter(({ state }) => state !== 'gray').length;
  const locked = { x: 0, y: 12, closed: false, cells: [] };
  return [
    { volume: 1, x, y: cells.length, closed: whole, locked: false, cells },
    { volume: 2, ...locked, locked: !whole },
    { volume: 3, ...locked, locked: true },
  ];
}

const other = (more: Partial<OtherAlbum>): OtherAlbum => ({
  ...album,
  key: `${more.intervalKey}|MARINE|WORLD`,
  envFilter: 'MARINE',
  region: 'WORLD',
  volumeCount: 2,
  currentVolume: 1,
  x: 4,
  y: 12,
  extras: 0,
  ...more,
});

/** Two albums with the same name, of the same continent. */
const cretaceousLand = (intervalKey: string, ageFromMa: number, ageToMa: number) =>
  other({
    intervalKey,
    key: `${intervalKey}|TERRESTRIAL|NOA`,
    envFilter: 'TERRESTRIAL',
    region: 'NOA',
    ageFromMa,
    ageToMa,
  });

const rock = (id: string, environment: EnvironmentCode, topMa: number, bottomMa: number) => ({
  id,
  cardKey: id,
  track: 'STRATUM' as const,
  rarity: 'COMMON' as const,
  copies: 1,
  firstFoundAt: '2026-05-04T10:00:00Z',
  lastFoundAt: '2026-05-04T10:00:00Z',
  firstLat: 55.75,
  firstLng: 37.6,
  firstMapPointId: null,
  stratum: { epoch: { label: '', topMa, bottomMa }, rock: id, rockKey: id, environment },
});

const place = (id: string, more: Partial<Card['place']>): Card => ({
  ...rock(id, 'REEF', 0, 1),
  track: 'PLACE',
  place: {
    placeName: '',
    place: null,
    lat: 55.7512,
    lng: 37.6184,
    areal: null,
    environment: 'reef, buildup or bioherm',
    epoch: { topMa: 145, bottomMa: 152 },
    paleo: null,
    finds: [],
    sources: null,
    ...more,
  },
});

const trackOf = (track: CollectionTrack['track'], items: Card[]): CollectionTrack => ({
  ...emptyTrack(track),
  cards: items.length,
  items,
});

/** A collection with an example of everything. `whole` fills the current volume. */
export function collectionCase(lang: AppLang, whole = false): CollectionAnswer {
  const current: Album = {
    ...album,
    volumeCount: 3,
    currentVolume: whole ? 2 : 1,
    volumes: volumesIn(lang, whole),
    extras: [{ cardId: 'extra', name: { en: 'Dire wolf', ru: 'Ужасный волк' }[lang] }],
  };
  return {
    totals: { cards: 12 },
    tracks: [
      trackOf('SPECIES', []),
      trackOf('STRATUM', [
        rock('LIMESTONE', 'REEF', 145, 152),
        rock('GNEISS_SCHIST', 'METAMORPHIC', 2500, 2800),
        rock('UNHEARD_OF', 'UNKNOWN', 66, 72),
      ]),
      trackOf('PLACE', [
        place('named', { placeName: 'Neskuchny Garden', finds: [] }),
        place('park', { areal: 'PARK', finds: null }),
        place('unknown', { epoch: null, environment: null }),
      ]),
    ],
    albums: {
      current,
      others: [
        other({ intervalKey: 'Late Jurassic', extras: 2 }),
        other({ intervalKey: 'Middle Ordovician', currentVolume: null, x: 12 }),
        cretaceousLand('Late Cretaceous', 100.5, 66),
        cretaceousLand('Early Cretaceous', 143.1, 100.5),
      ],
      earlyFinds: { count: 7, cardIds: [] },
    },
  };
}

export const caseAlbum = album;
