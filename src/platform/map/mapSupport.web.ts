/** Every browser build contains the map. Without WebGL, `MapCanvas` shows its fallback. */
export const hasMap = (): boolean => true;
