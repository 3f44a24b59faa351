/**
 * Moving data is cut into tiles anew for every frame. Tiles of this zoom cover the view with one or
 * two of them, and still place a sign to a third of a metre.
 */
export const movingMaxZoom = 14;
