import { useMemo, useState } from 'react';
import { Animated } from 'react-native';
import { soundUiTick } from '@/foundation/sounds';
import { fadeTo } from '@/foundation/ui/motion';
import { useRise } from '@/foundation/ui/useRise';
import { duration } from '@/tokens/layout';
import { albumScreen } from '@/tokens/screens';
import { type CellRise, cellRise, shownKey, snapshotOf } from './albumRise';
import type { AlbumSummary } from './albumSummary';
import { rememberShown, useShownSnapshot } from './shownVolumesStore';

/** Cells that were filled since the player last saw them, with the progress of their animation. */
export type GridRise = CellRise & { progress: ReadonlyMap<number, Animated.Value> };

/**
 * Animates the cells that were filled since the player last saw the volume, one after the other,
 * and counts up from the old number. Plays once; if the player leaves before it starts, it plays
 * the next time.
 */
export function useVolumeRise(album: AlbumSummary | null, inView: boolean) {
  const key = album?.cells ? shownKey(album.key, album.selected) : null;
  const shown = useShownSnapshot(key);
  const [x, cells] = [album?.x ?? 0, album?.cells ?? null];
  const rise = useMemo(() => cells && withProgress(cellRise(shown, cells)), [shown, cells]);
  const [begun, setBegun] = useState<GridRise | null>(null);
  const remember = useMemo(
    () => (key !== null && cells && inView ? () => rememberShown(key, snapshotOf(x, cells)) : null),
    [key, x, cells, inView],
  );
  useRise(rise, remember, (started) => {
    setBegun(started);
    soundUiTick();
    return Animated.parallel(
      [...started.progress.values()].map((value, index) =>
        fadeTo(value, 1, { delay: index * albumScreen.newCellStaggerMs, dur: duration.base }),
      ),
    );
  });

  return { rise, shownX: rise && begun !== rise ? rise.prevX : undefined };
}

const withProgress = (rise: CellRise | null): GridRise | null =>
  rise && {
    ...rise,
    progress: new Map([...rise.from.keys()].map((position) => [position, new Animated.Value(0)])),
  };
