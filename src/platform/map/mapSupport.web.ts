/** Every browser build carries the map. Without WebGL, `MapCanvas` shows its fallback. */
export const hasMap = (): boolean => true;
