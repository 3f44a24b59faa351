import { useIsFocused } from 'expo-router';
import { useSyncExternalStore } from 'react';
import { type PlayerPosition, usePlayerPosition } from './playerPositionStore';

const neverChanges = () => () => {};

/**
 * Selects from the player's position. A hidden tab stays mounted, but does not re-render at every
 * step.
 */
export function usePositionInView<Part>(select: (place: PlayerPosition) => Part): Part {
  const subscribe = useIsFocused() ? usePlayerPosition.subscribe : neverChanges;
  return useSyncExternalStore(subscribe, () => select(usePlayerPosition.getState()));
}
