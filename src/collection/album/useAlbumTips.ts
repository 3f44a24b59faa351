import { type RefObject, useMemo, useRef } from 'react';
import type { FlatList, HostInstance } from 'react-native';
import type { Rect } from '@/coach/coachMarks';
import type { CoachMeasure } from '@/coach/coachStore';
import { useCoachTarget } from '@/coach/useCoachTarget';
import { duration } from '@/tokens/layout';
import type { AlbumScreenAlbum } from './albumModel';
import type { AlbumSummary } from './albumSummary';

export type TipTarget = ReturnType<typeof useCoachTarget>;

type Place = RefObject<HostInstance | null>;

const rectOf = (place: Place): Promise<Rect | null> =>
  new Promise((resolve) => {
    if (!place.current) return resolve(null);
    place.current.measureInWindow((x, y, width, height) =>
      resolve(width > 0 && height > 0 ? { x, y, width, height } : null),
    );
  });

const scrollMs = duration.base + duration.fast;

/**
 * Coach marks of the album: where the first card is, and that a grey cell can become the goal. If
 * the album does not list the first card, the tip points to it below the cells.
 */
export function useAlbumTips(album: AlbumScreenAlbum | null, shown: AlbumSummary | null) {
  const body: Place = useRef(null);
  const list = useRef<FlatList>(null);
  const offset = useRef(0);
  const section: Place = useRef(null);
  const firstExtra: Place = useRef(null);

  const counts = shown !== null && shown.x >= 1;
  const extra = shown !== null && shown.x === 0 && shown.extras.length > 0;
  const hasGray = album?.volumes.some(({ cells }) => cells.some(({ state }) => state === 'gray'));

  const measure = useMemo((): CoachMeasure => {
    const extraRect = async (): Promise<Rect | null> => {
      const [head, cell] = [await rectOf(section), await rectOf(firstExtra)];
      return head && cell && { ...cell, y: head.y, height: cell.y + cell.height - head.y };
    };
    return async (found) => {
      const [target, frame] = [await extraRect(), await rectOf(body)];
      if (!target || !frame) return;
      const beyond = target.y + target.height - (frame.y + frame.height);
      if (target.y >= frame.y && beyond <= 0) return found(target);
      list.current?.scrollToOffset({
        offset: Math.max(0, offset.current + beyond),
        animated: true,
      });
      await new Promise((resolve) => setTimeout(resolve, scrollMs));
      const moved = await extraRect();
      if (moved) found(moved);
    };
  }, []);

  const first = useCoachTarget(
    'album',
    counts || extra,
    true,
    extra ? { text: 'albumExtra', measure } : {},
  );
  const goal = useCoachTarget('goal', shown !== null && hasGray === true);
  return {
    body,
    list,
    offset,
    section,
    firstExtra,
    /** The first tip points to one of these two. */
    count: counts ? first : null,
    extras: extra ? first : null,
    first,
    goal,
  };
}

export type AlbumTips = ReturnType<typeof useAlbumTips>;
