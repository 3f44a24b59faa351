/** How many cells fit into a row. The last one shows the number of creatures left out. */
export function creatureCells(count: number, width: number, cellSide: number, gap: number) {
  const room = Math.max(1, Math.floor((width + gap) / (cellSide + gap)));
  const shown = count <= room ? count : room - 1;
  return { shown, more: count - shown };
}
