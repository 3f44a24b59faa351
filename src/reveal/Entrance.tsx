import type { ComponentProps } from 'react';
import { Animated } from 'react-native';
import { interpolate } from '@/cards/poster/posterTracks';
import { useReduceMotion } from '@/foundation/reduceMotion';
import type { RevealState } from './revealState';
import { useFadeAt } from './useFadeAt';
import { useScrollIntoViewAt } from './useScrollIntoViewAt';

type Props = ComponentProps<typeof Animated.View> & {
  state: RevealState;
  delayMs?: number;
  inMs: number;
  rise?: number;
  /**
   * When a surrounding auto-scroll view shows this view. Defaults to `delayMs`; null means never.
   */
  seenAtMs?: number | null;
  /** Lets the auto-scroll move on once there was time to read this view. */
  passing?: boolean;
};

/**
 * Fades in after `delayMs` while moving up. If motion is reduced, it only fades. A surrounding
 * `AutoScrollView` scrolls it into view at the same time.
 */
export function Entrance(props: Props) {
  const { state, delayMs = 0, inMs, rise = 0, seenAtMs = delayMs, passing, style, ...rest } = props;
  const opacity = useFadeAt(state, delayMs, inMs);
  const translateY = useReduceMotion() ? 0 : interpolate(opacity, rise, 0);
  return (
    <Animated.View
      ref={useScrollIntoViewAt(state, seenAtMs, inMs, passing)}
      {...rest}
      style={[style, { opacity, transform: [{ translateY }] }]}
    />
  );
}
