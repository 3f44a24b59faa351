/** Whether this browser can draw the map. */
export function hasMap(): boolean {
  return typeof WebGL2RenderingContext !== 'undefined';
}
