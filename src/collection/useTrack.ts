import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

/** In the order of the switch. */
export const COLLECTION_TRACKS = ['SPECIES', 'STRATUM', 'PLACE', 'BADGES'] as const;
export type CollectionTrackName = (typeof COLLECTION_TRACKS)[number];

const trackOf = (param: unknown): CollectionTrackName | null =>
  COLLECTION_TRACKS.find((track) => track === param) ?? null;

/** What the tab shows: the player's choice, until a link names another track than the last one did. */
export function useTrack() {
  const params = useLocalSearchParams<{ track?: string; visit?: string }>();
  const named = trackOf(params.track);
  // A link that counts its visits leads to its track each time.
  const link = named && `${named} ${params.visit ?? ''}`;
  const [latest, setLatest] = useState({ track: named ?? COLLECTION_TRACKS[0], link });
  const isNew = named !== null && link !== latest.link;
  if (isNew) setLatest({ track: named, link });
  const choose = (track: CollectionTrackName) => setLatest((before) => ({ ...before, track }));
  return [isNew ? named : latest.track, choose] as const;
}
