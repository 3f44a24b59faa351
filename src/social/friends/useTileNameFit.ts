import type { ReactNode } from 'react';
import { longestWord, nextWrapFontSize } from '@/foundation/fitFontSize';
import { type Fit, useFitting } from '@/foundation/ui/useFitting';
import { device } from '@/platform/device/device';
import { albumRowCover, fit, space } from '@/tokens/layout';
import { lineHeight, type } from '@/tokens/palette';
import { gifts } from '@/tokens/screens';
import { withLeavingRows } from '../listRows';

const { columns, rows, tileGap, tilePad } = gifts.friend;

/** Lines for a creature's name on a tile. One more line shows what the friend would gain. */
export const FRIEND_NAME_LINES = 2;

/** Creature names are long: they may extend into the tile's margin. */
export const tileBleed = space.xs;

export const friendTileWidth = (fieldWidth: number): number =>
  (fieldWidth - (columns - 1) * tileGap) / columns;

export const friendTileHeight = (scale: number): number =>
  2 * tilePad + albumRowCover + space.xs + (FRIEND_NAME_LINES + 1) * lineHeight.caption * scale;

/** Height of the tiles that are visible without scrolling. */
export const friendFieldHeight = (scale: number): number =>
  rows * friendTileHeight(scale) + (rows - 1) * tileGap;

/** Keeps a removed row near its old position while it fades out. */
export const mergeFriendRows = <Row extends { id: string }>(
  previous: readonly Row[],
  next: readonly Row[],
  leaving: ReadonlySet<string>,
): Row[] => withLeavingRows(previous, next, leaving, ({ id }) => id);

/**
 * One font size for the names on all tiles: the largest at which every name fits without breaking a
 * word. Render `measure`, which is invisible.
 */
export function useTileNameFit(
  names: readonly string[],
  budget: number,
  scale: number,
): { size: number; measure: ReactNode } {
  const distinct = [...new Set(names)];
  const full = type.caption.fontSize * scale;
  const line = lineHeight.caption * scale;

  const { fit: now, copies } = useFitting<Fit>({
    of: [distinct, budget, full],
    room: budget,
    start: { size: full, done: false },
    samples: ({ size }) => {
      if (budget <= 0) return [];
      const style = { ...type.caption, fontSize: size, lineHeight: line };
      return [
        ...distinct.map((name) => ({ words: longestWord(name), style })),
        ...distinct.map((words) => ({ words, style, width: budget })),
      ];
    },
    next: ({ size }, measured) => {
      const sizes = distinct.flatMap((_, at) => {
        const next = nextWrapFontSize({
          current: size,
          floor: type.caption.fontSize * fit.minScale.text,
          wordWidth: measured[at]?.width ?? 0,
          lines: Math.round((measured[distinct.length + at]?.height ?? 0) / line),
          maxLines: FRIEND_NAME_LINES,
          budget,
          pixelRatio: device.pixelRatio(),
        });
        return next ?? [];
      });
      return sizes.length > 0 ? { size: Math.min(...sizes), done: false } : { size, done: true };
    },
  });
  return { size: now.size, measure: copies };
}
