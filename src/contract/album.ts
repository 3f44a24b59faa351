import type { Card, CardGiftMark, Kind, Silhouette, Tier, Track } from './card.ts';

/** One form everywhere: album cells, targets and queries. */
export type TaxonId = string;
export type EnvFilter = 'MARINE' | 'TERRESTRIAL' | 'MARGINAL' | 'ANY';

/** What an album's name is built from. */
export type AlbumNameFields = {
  /** `intervalKey`, `envFilter` and `region` joined by "|". */
  key: string;
  /** Such as "Late Cretaceous". */
  intervalKey: string;
  envFilter: EnvFilter;
  /** Such as "EUR", or "WORLD". */
  region: string;
  /** The name carries its environment. */
  nameQualified: boolean;
  /** The older bound. */
  ageFromMa: number;
  ageToMa: number;
};

export type AlbumNext =
  | { kind: 'none' }
  | { kind: 'nextVolume'; volume: number }
  | { kind: 'otherLayer'; distanceM: number }
  | {
      kind: 'nextAlbum';
      volume: number;
      key: string;
      intervalKey: string;
      envFilter: EnvFilter;
      region: string;
      name: { nameQualified: boolean; ageFromMa: number; ageToMa: number };
      x: number;
      y: number;
    };

export type AlbumOutcome = 'newCell' | 'goldCell' | 'extra' | 'repeat' | 'none';

/** One volume of an album: `x` of its `y` cells are filled. */
export type AlbumReport = AlbumNameFields & {
  widened: boolean;
  volume: number;
  volumeCount: number;
  x: number;
  y: number;
  /** Finds beyond the volume's cells. */
  extras: number;

  // After a find
  cell?: { volume: number; position: number; taxonId: TaxonId; state: 'open' | 'gold' } | null;
  outcome?: AlbumOutcome;
  closedNow?: boolean;
  /** What follows a closed volume. */
  next?: AlbumNext | null;
};

export type AlbumSlot = {
  /** 1 to 12. */
  position: number;
  /** Empty, filled, or filled by a real find. */
  state: 'gray' | 'open' | 'gold';
  taxonId: TaxonId;
  name: string | null;
  silhouette: Silhouette | null;
  cardId: string | null;
  studyStep?: number | null;
  studyReady?: boolean;
  gift?: CardGiftMark | null;
};

export type AlbumVolume = {
  volume: number;
  x: number;
  y: number;
  closed: boolean;
  /** Not yet reachable; its cells are not shown. */
  locked: boolean;
  cells: AlbumSlot[];
};

/** A real find that the album does not list. */
export type AlbumExtra = { cardId: string; name: string; gift?: CardGiftMark | null };

export type Album = AlbumNameFields & {
  widened: boolean;
  volumeCount: number;
  /** Null when every volume is closed. */
  currentVolume: number | null;
  extras: AlbumExtra[];
  volumes: AlbumVolume[];
};

export type OtherAlbum = AlbumNameFields & {
  widened: boolean;
  volumeCount: number;
  currentVolume: number | null;
  x: number;
  y: number;
  extras: number;
};

export type CollectionAlbums = {
  current: Album | null;
  others: OtherAlbum[];
  /** Creatures found before albums began. */
  earlyFinds: { count: number; cardIds: string[] };
};

export type CollectionTrack = {
  track: Track;
  cards: number;
  copies: number;
  duplicates: number;
  byKind: Record<Kind, number>;
  byRarity: Record<Tier, number>;
  items: Card[];
  /** The server holds more cards than it sent. */
  hasMore: boolean;
};

export type CollectionAnswer = {
  /** Distinct cards of all tracks. */
  totals: { cards: number };
  /** A missing track is empty. */
  tracks: CollectionTrack[];
  albums?: CollectionAlbums | null;
};
