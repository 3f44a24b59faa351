import { useIsFocused } from 'expo-router';
import { useRef } from 'react';
import { type PlayerPlace, usePlayerPlace } from './playerPlaceStore';

/**
 * The player's place for a tab that stays up behind the others. Out of view it keeps what it last showed, so that a
 * step draws nothing that nobody sees.
 */
export function usePlaceInView<Part>(select: (place: PlayerPlace) => Part): Part {
  const inView = useIsFocused();
  const shown = useRef<Part | null>(null);
  const part = usePlayerPlace((place) => (inView ? null : shown.current) ?? select(place));
  shown.current = part;
  return part;
}
