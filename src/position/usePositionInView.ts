import { useIsFocused } from 'expo-router';
import { useSyncExternalStore } from 'react';
import { type PlayerPosition, usePlayerPosition } from './playerPositionStore';

const neverChanges = () => () => {};

/**
 * Selects from the player's position. A hidden tab stays mounted, but does not re-render at every
 * step. Neither does a part of the visible tab that is `covered`.
 */
export function usePositionInView<Part>(
  select: (place: PlayerPosition) => Part,
  covered = false,
): Part {
  const inView = useIsFocused() && !covered;
  const subscribe = inView ? usePlayerPosition.subscribe : neverChanges;
  return useSyncExternalStore(subscribe, () => select(usePlayerPosition.getState()));
}
