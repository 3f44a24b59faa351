import { albumRowCover, space } from '@/tokens/layout';
import { lineHeight } from '@/tokens/palette';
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
