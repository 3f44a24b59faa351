import { space } from '@/tokens/layout';

/** Maximum height of a faded edge. */
export const edgePx = space.xxxl;
/**
 * If only this much is left to scroll, it is the content's own margin, and the edge does not fade.
 */
export const marginPx = space.lg;

/**
 * Returns how far above the lower edge a view must be so that the fade does not cover it. `belowPx`
 * is the height of the content below it.
 */
export const clearOfEdge = (belowPx: number) =>
  Math.min(edgePx, Math.max(space.sm, (belowPx - marginPx) / 3));
