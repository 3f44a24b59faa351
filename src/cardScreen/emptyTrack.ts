import { type CollectionTrack, collectionTrack } from '@/contract/album';
import type { Track } from '@/contract/card';

/** Replaces a track that the response does not contain. */
export const emptyTrack = (track: Track): CollectionTrack => collectionTrack.read({ track })!;
