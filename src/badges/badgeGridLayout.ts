import { columnWidth, headPlate } from '@/tokens/layout';
import { lineHeight } from '@/tokens/palette';
import { albumScreen, badgesScreen, chipRowSlotHeight } from '@/tokens/screens';
import type { BadgeGridRow } from './badgeLists';

const { grid, tile, sectionGap, sectionTitleGap } = badgesScreen;

export const badgeTileWidth = (windowWidth: number): number => columnWidth(windowWidth, grid);

/** Heights grow with the font scale. */
export const badgeTileHeight = (scale: number): number => tile.base + tile.textBlock * scale;
const headerHeight = (scale: number) => sectionGap + lineHeight.subtitle * scale + sectionTitleGap;

/**
 * Space below the header plate, so that the tiles start at the same height as the album's cells.
 */
export function badgeHeadSpace(rows: readonly BadgeGridRow[], scale: number): number {
  const first = rows[0]?.kind === 'header' ? headerHeight(scale) : 0;
  return first > chipRowSlotHeight ? chipRowSlotHeight : chipRowSlotHeight - first;
}

export type RowOffset = { offset: number; length: number };

/** Offset and height of each row in the list. */
export function badgeRowPlaces(rows: readonly BadgeGridRow[], scale: number): RowOffset[] {
  let offset = albumScreen.bodyTop + headPlate.height + badgeHeadSpace(rows, scale);
  return rows.map((row) => {
    const gap = row.kind === 'tiles' && !row.first ? grid.rowGap : 0;
    const length = row.kind === 'header' ? headerHeight(scale) : gap + badgeTileHeight(scale);
    const place = { offset, length };
    offset += length;
    return place;
  });
}

/** The scroll offset that centres the row, or null if the row is already visible. */
export function scrollToRow(
  { offset, length }: RowOffset,
  shown: { offset: number; height: number },
  scale: number,
): number | null {
  const bottom = offset + length;
  const top = bottom - badgeTileHeight(scale);
  if (top >= shown.offset && bottom <= shown.offset + shown.height) return null;
  return Math.max(0, top - (shown.height - badgeTileHeight(scale)) / 2);
}
