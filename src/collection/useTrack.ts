import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

/** In the order of the switch. */
export const COLLECTION_TRACKS = ['SPECIES', 'STRATUM', 'PLACE'] as const;
export type CollectionTrackName = (typeof COLLECTION_TRACKS)[number];

const trackOf = (param: unknown): CollectionTrackName | null =>
  COLLECTION_TRACKS.find((track) => track === param) ?? null;

/** What the tab shows: the player's choice, until a link names another track than the last one did. */
export function useTrack() {
  const named = trackOf(useLocalSearchParams<{ track?: string }>().track);
  const [latest, setLatest] = useState({ track: named ?? COLLECTION_TRACKS[0], named });
  const isNew = named !== null && named !== latest.named;
  if (isNew) setLatest({ track: named, named });
  const choose = (track: CollectionTrackName) => setLatest((before) => ({ ...before, track }));
  return [isNew ? named : latest.track, choose] as const;
}
