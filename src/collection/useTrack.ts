import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

/** In the order of the track switch. */
export const COLLECTION_TRACKS = ['SPECIES', 'STRATUM', 'PLACE', 'BADGES'] as const;
export type CollectionTrackName = (typeof COLLECTION_TRACKS)[number];

const trackOf = (param: unknown): CollectionTrackName | null =>
  COLLECTION_TRACKS.find((track) => track === param) ?? null;

/**
 * The selected track: the player's choice, until a link names a different track than the previous
 * link.
 */
export function useTrack() {
  const params = useLocalSearchParams<{ track?: string; visit?: string }>();
  const named = trackOf(params.track);
  // The `visit` counter makes a repeated link to the same track work.
  const link = named && `${named} ${params.visit ?? ''}`;
  const [latest, setLatest] = useState({ track: named ?? COLLECTION_TRACKS[0], link });
  const isNew = named !== null && link !== latest.link;
  if (isNew) setLatest({ track: named, link });
  const choose = (track: CollectionTrackName) => setLatest((before) => ({ ...before, track }));
  return [isNew ? named : latest.track, choose] as const;
}
