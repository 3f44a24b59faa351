import type { CollectionTrack } from '@/contract/album';
import type { Track } from '@/contract/card';

/** Replaces a track that the response does not contain. */
export const emptyTrack = (track: Track): CollectionTrack => ({
  track,
  cards: 0,
  copies: 0,
  duplicates: 0,
  byKind: { CONFIRMED: 0, INFERRED: 0 },
  byRarity: { COMMON: 0, UNCOMMON: 0, RARE: 0, VERY_RARE: 0, SINGULAR: 0 },
  items: [],
  hasMore: false,
});
