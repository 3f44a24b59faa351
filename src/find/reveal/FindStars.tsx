import { memo, useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { interpolate } from '@/cards/poster/posterTracks';
import { animateTo, fadeTo, jumpTo, play } from '@/foundation/ui/motion';
import type { RevealState } from '@/reveal/revealState';
import { colors } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';

type Props = {
  /** Size of the poster or plate inside the stars. */
  width: number;
  height: number;
  eraInk: string;
  startMs: number;
  state: RevealState;
  reduceMotion: boolean;
  /** Custom star positions, for an element of width `refWidth`. */
  items?: readonly Star[];
  refWidth?: number;
};

type Star = { edge: 'left' | 'right'; dx: number; cy: number; size: number; ink: 'white' | 'era' };

const { findStars, reduceMotionFadeMs } = reveal;
const pathBox = '0 0 20 20';

/** Stars that appear one after another around a poster or plate. */
export const FindStars = memo(function FindStars(props: Props) {
  const { width, height, eraInk, startMs, state, reduceMotion } = props;
  const { items = findStars.items, refWidth = findStars.refWidth } = props;
  const [values] = useState(() => items.map(() => new Animated.Value(state === 'still' ? 1 : 0)));

  useEffect(() => {
    if (state === 'still') return;
    const steps = values.map((value, index) => {
      if (state === 'finished') return jumpTo(value);
      if (reduceMotion) return fadeTo(value, 1, { delay: startMs, dur: reduceMotionFadeMs });
      const delay = startMs + index * findStars.stepMs;
      return animateTo(value, { delay, dur: findStars.inMs });
    });
    return play(Animated.parallel(steps));
  }, [state, reduceMotion, values, startMs]);

  const scale = width / refWidth;
  return (
    <View style={[styles.layer, { width, height }]}>
      {items.map(({ edge, dx, cy, size, ink }, index) => {
        const value = values[index];
        const side = size * scale;
        const centreX = (edge === 'left' ? 0 : width) + dx * scale;
        return (
          <Animated.View
            key={cy}
            style={[
              styles.star,
              { left: centreX - side / 2, top: cy * scale - side / 2 },
              value && {
                opacity: value,
                transform: [
                  { scale: reduceMotion ? 1 : interpolate(value, findStars.scaleFrom, 1) },
                ],
              },
            ]}
          >
            <Svg width={side} height={side} viewBox={pathBox}>
              <Path d={findStars.path} fill={ink === 'white' ? colors.white : eraInk} />
            </Svg>
          </Animated.View>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  layer: { position: 'absolute', pointerEvents: 'none' },
  star: { position: 'absolute' },
});
