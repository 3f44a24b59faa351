import type { Badge } from '@/contract/badges';

const shareOf = ({ grade, maxGrade }: Badge) => (maxGrade > 0 ? grade / maxGrade : 1);

/**
 * The badge shown on the button: the one with the highest grade, or the first that can be earned.
 */
export function pickEntryBadge(badges: readonly Badge[]): Badge | null {
  const open = badges.filter(({ hidden }) => !hidden);
  let best: Badge | null = null;
  for (const badge of open) {
    if (badge.grade > 0 && (!best || shareOf(badge) > shareOf(best))) best = badge;
  }
  return best ?? open[0] ?? null;
}
