import { headPlate, screenGutter } from '@/tokens/layout';
import { lineHeight } from '@/tokens/palette';
import { albumScreen, badgesScreen, chipRowSlotHeight } from '@/tokens/screens';
import type { BadgeGridRow } from './badgeLists';

const { grid, tile, sectionGap, sectionTitleGap } = badgesScreen;

export const badgeTileWidth = (windowWidth: number): number =>
  Math.floor((windowWidth - 2 * screenGutter - (grid.columns - 1) * grid.gap) / grid.columns);

/** All heights grow with the player's letters, by `scale`. */
export const badgeTileHeight = (scale: number): number => tile.base + tile.textBlock * scale;
const headerHeight = (scale: number) => sectionGap + lineHeight.subtitle * scale + sectionTitleGap;

/** Between the cover and the rows, so that the tiles begin where the album's cells do. */
export function badgeHeadSpace(rows: readonly BadgeGridRow[], scale: number): number {
  const first = rows[0]?.kind === 'header' ? headerHeight(scale) : 0;
  return first > chipRowSlotHeight ? chipRowSlotHeight : chipRowSlotHeight - first;
}

export type RowPlace = { offset: number; length: number };

/** Where each row stands from the top of the list. */
export function badgeRowPlaces(rows: readonly BadgeGridRow[], scale: number): RowPlace[] {
  let offset = albumScreen.bodyTop + headPlate.height + badgeHeadSpace(rows, scale);
  return rows.map((row) => {
    const gap = row.kind === 'tiles' && !row.first ? grid.rowGap : 0;
    const length = row.kind === 'header' ? headerHeight(scale) : gap + badgeTileHeight(scale);
    const place = { offset, length };
    offset += length;
    return place;
  });
}

/** To where the list scrolls so that the row stands in its middle; null when it is in view already. */
export function scrollToRow(
  { offset, length }: RowPlace,
  shown: { offset: number; height: number },
  scale: number,
): number | null {
  const bottom = offset + length;
  const top = bottom - badgeTileHeight(scale);
  if (top >= shown.offset && bottom <= shown.offset + shown.height) return null;
  return Math.max(0, top - (shown.height - badgeTileHeight(scale)) / 2);
}
