import { useIsFocused } from 'expo-router';
import { useSyncExternalStore } from 'react';
import { type PlayerPlace, usePlayerPlace } from './playerPlaceStore';

const neverChanges = () => () => {};

/** Reads the player's position without re-rendering a hidden tab, which stays mounted, at every step. */
export function usePlaceInView<Part>(select: (place: PlayerPlace) => Part): Part {
  const subscribe = useIsFocused() ? usePlayerPlace.subscribe : neverChanges;
  return useSyncExternalStore(subscribe, () => select(usePlayerPlace.getState()));
}
