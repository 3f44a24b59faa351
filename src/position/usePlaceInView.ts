import { useIsFocused } from 'expo-router';
import { useSyncExternalStore } from 'react';
import { type PlayerPlace, usePlayerPlace } from './playerPlaceStore';

const neverChanges = () => () => {};

/**
 * Selects from the player's position. A hidden tab stays mounted, but does not re-render at every
 * step.
 */
export function usePlaceInView<Part>(select: (place: PlayerPlace) => Part): Part {
  const subscribe = useIsFocused() ? usePlayerPlace.subscribe : neverChanges;
  return useSyncExternalStore(subscribe, () => select(usePlayerPlace.getState()));
}
