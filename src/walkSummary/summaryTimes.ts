import type { WalkSummary } from '@/contract/walks';
import { duration, xpBar } from '@/tokens/layout';
import { walkSummary } from '@/tokens/screens';

const { albumsMax, fill } = walkSummary;
/** All albums together fill within this time, however many finds there are. */
const fillBudgetMs = 2400;

type Filled = Pick<WalkSummary['albums'][number], 'x' | 'xBefore'>;

/**
 * Start times of the summary's parts, in milliseconds after the screen has opened. The albums fill
 * one after another, then the experience bar moves, then the first goals are ticked off.
 */
export function summaryTimes(albums: readonly Filled[]) {
  const shown = albums.slice(0, albumsMax);
  const gains = shown.map(({ x, xBefore }) => Math.max(0, x - xBefore));
  const cells = gains.reduce((sum, gain) => sum + gain, 0);
  const stepMs = Math.min(fill.stepMs, Math.floor(fillBudgetMs / Math.max(1, cells)));
  const fills = shown.map(({ x, xBefore }, index) => {
    const before = gains.slice(0, index).reduce((sum, gain) => sum + gain, 0);
    return { fromX: Math.min(xBefore, x), startMs: fill.startMs + before * stepMs, stepMs };
  });
  const xpAt = fill.startMs + cells * stepMs + duration.base;
  const kitAt = xpAt + xpBar.fillMs;
  return { fills, xpAt, kitAt, endAt: kitAt + duration.base };
}
