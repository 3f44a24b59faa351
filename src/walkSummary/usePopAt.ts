import type { RevealState } from '@/reveal/revealState';
import { useFadeAt } from '@/reveal/useFadeAt';
import { duration } from '@/tokens/layout';
import { reveal } from '@/tokens/reveal';

const { scaleFrom, tagOvershoot } = reveal.tag;

/** Animates a small element that pops up at a given time. */
export function usePopAt(state: RevealState, atMs: number) {
  const opacity = useFadeAt(state, atMs, duration.base);
  const scale = opacity.interpolate({
    inputRange: [0, 0.6, 1],
    outputRange: [scaleFrom, tagOvershoot, 1],
  });
  return { opacity, transform: [{ scale }] };
}
