import { useReduceMotion } from '@/foundation/reduceMotion';
import { reveal } from '@/tokens/reveal';
import type { RevealState } from './revealState';
import { useFadeAt } from './useFadeAt';

const { scaleFrom, tagOvershoot, inMs, settleMs } = reveal.tag;
const popMs = inMs + settleMs;

/**
 * Animates a new element that pops up at a given time: it grows beyond its full size, and settles.
 */
export function usePopAt(state: RevealState, atMs = 0) {
  const opacity = useFadeAt(state, atMs, popMs);
  const grown = opacity.interpolate({
    inputRange: [0, inMs / popMs, 1],
    outputRange: [scaleFrom, tagOvershoot, 1],
  });
  return { opacity, transform: [{ scale: useReduceMotion() ? 1 : grown }] };
}
