import { albumGrid, screenGutter } from '@/tokens/layout';
import { albumClosedScreen, albumScreen } from '@/tokens/screens';
import { albumScreenCellSide, cellFoot, leastNamedSide } from '../album/albumSlots';

const { gap, rowGap } = albumScreen.grid;
const { columns } = albumGrid;
/** Nobody has to press these. */
const leastSide = 36;

/** A name of two lines reaches below its slot. */
export const belowGrid = rowGap / 2;

const pitchOf = (side: number) => side + cellFoot(side);

type ClosedGrid = {
  side: number;
  width: number;
  height: number;
};

/**
 * The whole volume in view: its cells are as large as the free height allows, and never too small to see.
 * Where that leaves no room for their names, it is all theirs.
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

/** The middle of a cell's square, from the grid's corner. */
export function cellMiddle(position: number, side: number): { left: number; top: number } {
  const column = (position - 1) % columns;
  const row = Math.floor((position - 1) / columns);
  return {
    left: column * (side + gap) + side / 2,
    top: row * (pitchOf(side) + rowGap) + side / 2,
  };
}
