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
  const popped = useFadeAt(state, atMs, popMs);
  const inputRange = [0, inMs / popMs, 1];
  const opacity = popped.interpolate({ inputRange, outputRange: [0, 1, 1] });
  const grown = popped.interpolate({ inputRange, outputRange: [scaleFrom, tagOvershoot, 1] });
  return { opacity, transform: [{ scale: useReduceMotion() ? 1 : grown }] };
}
