/** How many cells a row has room for. The last one tells how many creatures it leaves out. */
export function creatureCells(count: number, width: number, cellSide: number, gap: number) {
  const room = Math.max(1, Math.floor((width + gap) / (cellSide + gap)));
  const shown = count <= room ? count : room - 1;
  return { shown, more: count - shown };
}
