import { useEffect, useMemo, useState } from 'react';
import { Animated } from 'react-native';
import type { AlbumSlot } from '@/contract/album';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { animateTo, easeOut, fadeTo, jumpTo, play } from '@/foundation/ui/motion';
import type { RevealState } from '@/reveal/revealState';
import { reveal } from '@/tokens/reveal';
import { albumClosedScreen } from '@/tokens/screens';
import { ALBUM_VOLUME_SLOTS } from '../album/albumSlots';

const { tag, albumClosed } = reveal;
const { startMs, stepMs, peakScale, halfMs } = albumClosedScreen.wave;
const easeIn = (share: number) => share * share;

/**
 * The last cell pops in, then a wave runs through all cells. Cells that load after the start are
 * not animated. The styles stay when the player skips: without them, phones would keep the size that
 * the cells had at that moment.
 */
export function useCellMotion(
  cells: readonly AlbumSlot[] | null,
  lastPosition: number | null,
  state: RevealState | null,
) {
  const reduceMotion = useReduceMotion();
  const [values] = useState(() => ({
    opacity: new Animated.Value(0),
    scale: new Animated.Value(tag.scaleFrom),
    wave: Array.from({ length: ALBUM_VOLUME_SLOTS }, () => new Animated.Value(1)),
  }));
  /** The cell that pops in. Undefined until the animation starts. */
  const [popping, setPopping] = useState<number | null>();

  // biome-ignore lint/correctness/useExhaustiveDependencies: animates only the cells present at the start
  useEffect(() => {
    const { opacity, scale, wave } = values;
    if (state === 'finished') {
      return play(Animated.parallel([opacity, scale, ...wave].map((each) => jumpTo(each))));
    }
    if (state !== 'playing') return;
    setPopping(lastPosition);
    const run = Animated.parallel([
      fadeTo(opacity, 1, { delay: albumClosed.lastCellMs, dur: tag.inMs }),
      Animated.sequence([
        animateTo(
          scale,
          { delay: albumClosed.lastCellMs, dur: tag.inMs },
          { toValue: peak(reduceMotion) },
        ),
        animateTo(scale, { delay: 0, dur: tag.settleMs }),
      ]),
      ...wave
        .slice(0, reduceMotion ? 0 : (cells?.length ?? 0))
        .map((value, index) =>
          Animated.sequence([
            animateTo(
              value,
              { delay: startMs + index * stepMs, dur: halfMs },
              { toValue: peakScale, easing: easeOut },
            ),
            animateTo(value, { delay: 0, dur: halfMs }, { easing: easeIn }),
          ]),
        ),
    ]);
    return play(run);
  }, [state]);

  return useMemo(() => {
    if (!cells) return null;
    const waits = popping === undefined ? lastPosition : popping;
    return new Map(
      cells.slice(0, ALBUM_VOLUME_SLOTS).map(({ position }, index) => {
        const wave = values.wave[index] ?? 1;
        return [
          position,
          position === waits
            ? {
                opacity: values.opacity,
                transform: [{ scale: Animated.multiply(values.scale, wave) }],
              }
            : { transform: [{ scale: wave }] },
        ] as const;
      }),
    );
  }, [cells, lastPosition, popping, values]);
}

const peak = (reduceMotion: boolean) => (reduceMotion ? 1 : tag.tagOvershoot);
