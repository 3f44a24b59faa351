import type { ComponentProps } from 'react';
import { Animated } from 'react-native';
import { along } from '@/cards/poster/posterTracks';
import { useReduceMotion } from '@/foundation/reduceMotion';
import type { RevealState } from './revealState';
import { useFadeAt } from './useFadeAt';
import { useSeenAt } from './useSeenAt';

type Props = ComponentProps<typeof Animated.View> & {
  state: RevealState;
  delayMs?: number;
  inMs: number;
  rise?: number;
  /** When a scroll around it comes to it, where that is not as it comes in; null for never. */
  seenAtMs?: number | null;
  /** Such a scroll lets it go once it has been read. */
  passing?: boolean;
};

/**
 * Fades in at its turn while it rises to its place; under reduced motion it only fades. A `TellingScroll`
 * around it brings it into view meanwhile.
 */
export function Entrance(props: Props) {
  const { state, delayMs = 0, inMs, rise = 0, seenAtMs = delayMs, passing, style, ...rest } = props;
  const opacity = useFadeAt(state, delayMs, inMs);
  const translateY = useReduceMotion() ? 0 : along(opacity, rise, 0);
  return (
    <Animated.View
      ref={useSeenAt(state, seenAtMs, inMs, passing)}
      {...rest}
      style={[style, { opacity, transform: [{ translateY }] }]}
    />
  );
}
