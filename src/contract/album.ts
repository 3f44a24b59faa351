import { card, cardGiftMark, readyAfter, silhouette, track } from './card.ts';
import {
  countOf,
  flag,
  id,
  listOf,
  name,
  number,
  oneBy,
  oneOf,
  pieces,
  type Read,
  record,
  text,
  word,
} from './reading.ts';

/** The same format in album cells, goals and queries. */
export type TaxonId = string;
const envFilter = oneOf('MARINE', 'TERRESTRIAL', 'MARGINAL', 'ANY').or('ANY');
export type EnvFilter = Read<typeof envFilter>;

/** The fields that an album's name is built from. */
export const albumNameFields = record(() => ({
  /** `intervalKey`, `envFilter` and `region` joined by "|". */
  key: word.needed,
  /** For example "Late Cretaceous". */
  intervalKey: word.needed,
  envFilter,
  /** For example "EUR", or "WORLD". */
  region: text,
  /** The album's name includes its environment. */
  nameQualified: flag,
  /** The older bound. */
  ageFromMa: number.orNull,
  ageToMa: number.orNull,
}));
export type AlbumNameFields = Read<typeof albumNameFields>;

const albumNext = oneBy('kind', () => ({
  none: {},
  nextVolume: { volume: number.needed },
  otherLayer: { distanceM: number.needed },
  nextAlbum: {
    volume: number,
    key: text,
    intervalKey: word.needed,
    envFilter,
    region: text,
    name: record({ nameQualified: flag, ageFromMa: number.orNull, ageToMa: number.orNull }),
    x: pieces,
    /** 0 if unknown. */
    y: pieces,
  },
}));
export type AlbumNext = Read<typeof albumNext>;

const albumOutcome = oneOf('newCell', 'goldCell', 'extra', 'repeat', 'none');
export type AlbumOutcome = Read<typeof albumOutcome>;

/** One volume of an album: `x` of its `y` cells are filled. */
export const albumReport = record(() => ({
  ...albumNameFields.fields,
  widened: flag,
  volume: number.or(1),
  volumeCount: pieces.or(1),
  x: pieces.needed,
  y: pieces.needed,
  /** Finds beyond the volume's cells. */
  extras: number,

  // After a find
  cell: record({
    volume: number.needed,
    position: number.needed,
    taxonId: id.or(''),
    state: oneOf('open', 'gold').or('open'),
  }).orNull.optional,
  outcome: albumOutcome.optional,
  closedNow: flag.optional,
  /** After a completed volume: the next volume, layer or album to look for. */
  next: albumNext.orNull.optional,
}));
export type AlbumReport = Read<typeof albumReport>;

const albumSlot = record(() => ({
  /** 1 to 12. */
  position: number.needed,
  taxonId: id.or(''),
  name: text.orNull,
  silhouette: silhouette.orNull,
  cardId: id.orNull,
  /**
   * "gray": empty. "open": filled. "gold": filled by a real find. An unknown state is derived from
   * `cardId`.
   */
  state: oneOf('gray', 'open', 'gold').orFrom(({ cardId }) => (cardId ? 'open' : 'gray')),
  studyStep: number.orNull.optional,
  studyReady: readyAfter('studyStep', 'studyReady'),
  gift: cardGiftMark.orNull.optional,
}));
export type AlbumSlot = Read<typeof albumSlot>;

const albumVolume = record(() => ({
  volume: number.needed,
  cells: listOf(albumSlot),
  x: pieces.orFrom(
    ({ cells }) => (cells as AlbumSlot[]).filter(({ state }) => state !== 'gray').length,
  ),
  y: countOf('cells', pieces),
  closed: flag,
  /** Not yet available; its cells are hidden. */
  locked: flag,
}));
export type AlbumVolume = Read<typeof albumVolume>;

/** A real find that the album does not list. */
const albumExtra = record(() => ({
  cardId: id.needed,
  name,
  gift: cardGiftMark.orNull.optional,
}));
export type AlbumExtra = Read<typeof albumExtra>;

const album = record(() => ({
  ...albumNameFields.fields,
  widened: flag,
  volumeCount: countOf('volumes', pieces),
  /** Null when all volumes are complete. */
  currentVolume: number.orNull,
  extras: listOf(albumExtra),
  volumes: listOf(albumVolume),
}));
export type Album = Read<typeof album>;

const otherAlbum = record(() => ({
  ...albumNameFields.fields,
  widened: flag,
  volumeCount: pieces.or(1),
  currentVolume: number.orNull,
  x: pieces.needed,
  y: pieces.needed,
  extras: number,
}));
export type OtherAlbum = Read<typeof otherAlbum>;

const collectionAlbums = record(() => ({
  current: album.orNull,
  others: listOf(otherAlbum),
  /** Creatures found before albums began. */
  earlyFinds: record({ cardIds: listOf(id), count: countOf('cardIds') }),
}));
export type CollectionAlbums = Read<typeof collectionAlbums>;

const collectionTrack = record(() => ({
  track: track.needed,
  cards: countOf('items'),
  copies: number,
  duplicates: number,
  byKind: record({ CONFIRMED: number, INFERRED: number }),
  byRarity: record({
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
export type CollectionTrack = Read<typeof collectionTrack>;

export const collectionAnswer = record(() => ({
  /** Distinct cards of all tracks. */
  totals: record({ cards: number.orNull }),
  /** An absent track is empty. */
  tracks: listOf(collectionTrack),
  albums: collectionAlbums.orNull.optional,
}));
export type CollectionAnswer = Read<typeof collectionAnswer>;
