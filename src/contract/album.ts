import { card, cardGiftMark, readyAfter, silhouette, track } from './card.ts';
import {
  cappedCount,
  countOf,
  discriminatedUnion,
  flag,
  type Infer,
  id,
  listOf,
  name,
  nonEmptyText,
  number,
  object,
  oneOf,
  text,
} from './schema.ts';

/** Identifies a creature, for example "triceratops". */
export type TaxonId = string;
const envFilter = oneOf('MARINE', 'TERRESTRIAL', 'MARGINAL', 'ANY').default('ANY');
export type EnvFilter = Infer<typeof envFilter>;

/** The fields that an album's name is built from. */
export const albumNameFields = object(() => ({
  /** `intervalKey`, `envFilter` and `region` joined by "|". */
  key: nonEmptyText.required,
  /** For example "Late Cretaceous". */
  intervalKey: nonEmptyText.required,
  envFilter,
  /** For example "EUR", or "WORLD". */
  region: text,
  /** The album's name says how deep its layer is, as in "Jurassic sea, deeper". */
  nameQualified: flag,
  /** The older bound. */
  ageFromMa: number.orNull,
  ageToMa: number.orNull,
}));
export type AlbumNameFields = Infer<typeof albumNameFields>;

const albumNext = discriminatedUnion('kind', () => ({
  none: {},
  nextVolume: { volume: number.required },
  otherLayer: { distanceM: number.required },
  nextAlbum: {
    volume: number,
    key: text,
    intervalKey: nonEmptyText.required,
    envFilter,
    region: text,
    name: object({ nameQualified: flag, ageFromMa: number.orNull, ageToMa: number.orNull }),
    x: cappedCount,
    /** 0 if unknown. */
    y: cappedCount,
  },
}));
export type AlbumNext = Infer<typeof albumNext>;

const albumOutcome = oneOf('newCell', 'goldCell', 'extra', 'repeat', 'none');
export type AlbumOutcome = Infer<typeof albumOutcome>;

/** One volume of an album: `x` of its `y` cells are filled. */
export const albumReport = object(() => ({
  ...albumNameFields.fields,
  widened: flag,
  volume: number.default(1),
  volumeCount: cappedCount.default(1),
  x: cappedCount.required,
  y: cappedCount.required,
  /** Finds beyond the volume's cells. */
  extras: number,

  // After a find
  cell: object({
    volume: number.required,
    position: number.required,
    taxonId: id.default(''),
    state: oneOf('open', 'gold').default('open'),
  }).orNull.optional,
  outcome: albumOutcome.optional,
  closedNow: flag.optional,
  /** After a completed volume: the next volume, layer or album to look for. */
  next: albumNext.orNull.optional,
}));
export type AlbumReport = Infer<typeof albumReport>;

const albumSlot = object(() => ({
  /** 1 to 12. */
  position: number.required,
  taxonId: id.default(''),
  name: text.orNull,
  silhouette: silhouette.orNull,
  cardId: id.orNull,
  /**
   * "gray": empty. "open": filled. "gold": filled by a real find. An unknown state is derived from
   * `cardId`.
   */
  state: oneOf('gray', 'open', 'gold').defaultFrom(({ cardId }) => (cardId ? 'open' : 'gray')),
  studyStep: number.orNull.optional,
  studyReady: readyAfter('studyStep', 'studyReady'),
  gift: cardGiftMark.orNull.optional,
}));
export type AlbumSlot = Infer<typeof albumSlot>;

const albumVolume = object(() => ({
  volume: number.required,
  cells: listOf(albumSlot),
  x: cappedCount.defaultFrom(
    ({ cells }) => (cells as AlbumSlot[]).filter(({ state }) => state !== 'gray').length,
  ),
  y: countOf('cells', cappedCount),
  closed: flag,
  /** Not yet available; its cells are hidden. */
  locked: flag,
}));
export type AlbumVolume = Infer<typeof albumVolume>;

/** A real find that the album does not list. */
const albumExtra = object(() => ({
  cardId: id.required,
  name,
  gift: cardGiftMark.orNull.optional,
}));
export type AlbumExtra = Infer<typeof albumExtra>;

const album = object(() => ({
  ...albumNameFields.fields,
  widened: flag,
  volumeCount: countOf('volumes', cappedCount),
  /** Null when all volumes are complete. */
  currentVolume: number.orNull,
  extras: listOf(albumExtra),
  volumes: listOf(albumVolume),
}));
export type Album = Infer<typeof album>;

const otherAlbum = object(() => ({
  ...albumNameFields.fields,
  widened: flag,
  volumeCount: cappedCount.default(1),
  currentVolume: number.orNull,
  x: cappedCount.required,
  y: cappedCount.required,
  extras: number,
}));
export type OtherAlbum = Infer<typeof otherAlbum>;

export const collectionAlbums = object(() => ({
  current: album.orNull,
  others: listOf(otherAlbum),
  /** Creatures found before albums began. */
  earlyFinds: object({ cardIds: listOf(id), count: countOf('cardIds') }),
}));
export type CollectionAlbums = Infer<typeof collectionAlbums>;

export const collectionTrack = object(() => ({
  track: track.required,
  cards: countOf('items'),
  copies: number,
  duplicates: number,
  byKind: object({ CONFIRMED: number, INFERRED: number }),
  byRarity: object({
    COMMON: number,
    UNCOMMON: number,
    RARE: number,
    VERY_RARE: number,
    SINGULAR: number,
  }),
  items: listOf(card),
  /** The player has more cards than this response contains. */
  hasMore: flag,
}));
export type CollectionTrack = Infer<typeof collectionTrack>;

export const collectionAnswer = object(() => ({
  /** Distinct cards of all tracks. */
  totals: object({ cards: number.orNull }),
  /** An absent track is empty. */
  tracks: listOf(collectionTrack),
  albums: collectionAlbums.orNull.optional,
}));
export type CollectionAnswer = Infer<typeof collectionAnswer>;
