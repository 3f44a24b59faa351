import { along } from '@/cards/poster/posterTracks';
import { useReduceMotion } from '@/foundation/reduceMotion';
import type { RevealState } from './revealState';
import { useFadeAt } from './useFadeAt';

type Times = { delayMs?: number; inMs: number; rise: number };

/** Fades a view in while it rises to its place; under reduced motion it only fades. */
export function useEntrance(state: RevealState, { delayMs = 0, inMs, rise }: Times) {
  const opacity = useFadeAt(state, delayMs, inMs);
  const reduceMotion = useReduceMotion();
  return { opacity, transform: [{ translateY: reduceMotion ? 0 : along(opacity, rise, 0) }] };
}
