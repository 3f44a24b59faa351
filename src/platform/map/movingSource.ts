/**
 * The highest zoom of the tiles of animated sources, which are cut again for every frame. At this
 * zoom, one or two tiles cover the view, and signs are still placed to a third of a metre.
 */
export const movingMaxZoom = 14;
