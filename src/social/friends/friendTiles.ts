import { albumRowCover, space } from '@/tokens/layout';
import { lineHeight } from '@/tokens/palette';
import { gifts } from '@/tokens/screens';
import { withLeavingRows } from '../listRows';

const { columns, rows, tileGap, tilePad } = gifts.friend;

/** The name of a creature on a tile; the line under it is what it would bring the friend. */
export const FRIEND_NAME_LINES = 2;

/** Names of creatures are long words: on a tile they may reach into its margin. */
export const tileBleed = space.xs;

export const friendTileWidth = (fieldWidth: number): number =>
  (fieldWidth - (columns - 1) * tileGap) / columns;

/** At a font scale. */
export const friendTileHeight = (scale: number): number =>
  2 * tilePad + albumRowCover + space.xs + (FRIEND_NAME_LINES + 1) * lineHeight.caption * scale;

/** Of the tiles that are seen without scrolling. */
export const friendFieldHeight = (scale: number): number =>
  rows * friendTileHeight(scale) + (rows - 1) * tileGap;

/** A row that has just left the list stays at about its place while it fades out. */
export const mergeFriendRows = <Row extends { id: string }>(
  previous: readonly Row[],
  next: readonly Row[],
  leaving: ReadonlySet<string>,
): Row[] => withLeavingRows(previous, next, leaving, ({ id }) => id);
