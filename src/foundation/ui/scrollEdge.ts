import { space } from '@/tokens/layout';

/** The most that an edge covers. */
export const edgePx = space.xxxl;
/** So little below the lower edge is only the content's own margin. */
export const marginPx = space.lg;

/** How high something has to stand above the lower edge to be clear of it, with so much content below it. */
export const clearOfEdge = (belowPx: number) =>
  Math.min(edgePx, Math.max(space.sm, (belowPx - marginPx) / 3));
