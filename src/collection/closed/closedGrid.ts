import { albumGrid, screenGutter } from '@/tokens/layout';
import { albumClosedScreen, albumScreen } from '@/tokens/screens';
import { albumScreenCellSide, cellFoot, leastNamedSide } from '../album/albumSlots';

const { gap, rowGap } = albumScreen.grid;
const { columns } = albumGrid;
/** Smaller than a touch target, because these cells cannot be pressed. */
const leastSide = 36;

/** The second line of a name extends below the grid. */
export const belowGrid = rowGap / 2;

const pitchOf = (side: number) => side + cellFoot(side);

type ClosedGrid = {
  side: number;
  width: number;
  height: number;
};

/**
 * Fits the whole volume on the screen. Cells use the free height, with a minimum size; if there is
 * no space for names, they are left out.
 */
export function closedGrid(windowWidth: number, cells: number, free: number): ClosedGrid {
  const rows = Math.min(albumClosedScreen.gridRows, Math.max(1, Math.ceil(cells / columns)));
  const gaps = (rows - 1) * rowGap;
  const usual = albumScreenCellSide(windowWidth);
  const room = Math.floor((free - belowGrid - gaps) / rows);
  const named = room - cellFoot(usual);
  const bare = Math.min(leastNamedSide - 1, Math.max(leastSide, room));
  const side = Math.min(usual, named < leastNamedSide ? bare : named);
  return {
    side,
    width: side < usual ? columns * side + (columns - 1) * gap : windowWidth - 2 * screenGutter,
    height: rows * pitchOf(side) + gaps,
  };
}

/** The centre of a cell, relative to the grid's top left corner. */
export function cellMiddle(position: number, side: number): { left: number; top: number } {
  const column = (position - 1) % columns;
  const row = Math.floor((position - 1) / columns);
  return {
    left: column * (side + gap) + side / 2,
    top: row * (pitchOf(side) + rowGap) + side / 2,
  };
}
