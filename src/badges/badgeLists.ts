import type { Badge, BadgesAnswer } from '@/contract/badges';
import {
  type BadgeSectionId,
  badgeSections,
  isRealWorldBadge,
  shownBadges,
  visibleBadges,
} from './badgeCatalogue';
import { stepFraction } from './badgeState';

type BadgeGoal = {
  badge: Badge;
  /**
   * True if every badge has its top grade, not counting real-world badges. `badge` is then the one
   * with the highest grade.
   */
  allDone: boolean;
};

export type BadgeGridRow =
  | { kind: 'header'; key: string; section: BadgeSectionId | 'start' }
  | {
      kind: 'tiles';
      key: string;
      items: Badge[];
      /** True for the first row of its section. */
      first: boolean;
    };

/** The badge with the highest value, or the first if several are equal. */
export function best(badges: readonly Badge[], measure: (badge: Badge) => number): Badge | null {
  let winner: Badge | null = null;
  for (const badge of badges) {
    if (!winner || measure(badge) > measure(winner)) winner = badge;
  }
  return winner;
}

/**
 * The badge closest to its next grade. Real-world badges are not suggested, because the player
 * cannot influence the weather.
 */
export function nearestGoal(badges: readonly Badge[]): BadgeGoal | null {
  const open = visibleBadges(badges);
  const climbing = open.filter(
    ({ key, nextThreshold }) =>
      !isRealWorldBadge(key) && nextThreshold !== null && nextThreshold !== undefined,
  );
  const next = best(climbing, stepFraction);
  if (next) return { badge: next, allDone: false };
  const furthest = best(open, ({ grade, maxGrade }) => (maxGrade > 0 ? grade / maxGrade : 0));
  return furthest && { badge: furthest, allDone: true };
}

/** Number of earned badges, and of all badges including secret ones. */
export function badgesCount(badges: readonly Badge[]): { x: number; y: number } {
  const earned = visibleBadges(badges).filter(({ grade }) => grade > 0);
  return { x: earned.length, y: shownBadges(badges).length };
}

export function badgeGridRows(badges: readonly Badge[], columns: number): BadgeGridRow[] {
  return badgeSections(badges).flatMap(({ id, items }): BadgeGridRow[] => {
    const section = id ?? 'start';
    const rows: BadgeGridRow[] = [{ kind: 'header', key: `__section:${section}`, section }];
    for (let at = 0; at < items.length; at += columns) {
      const row = items.slice(at, at + columns);
      const key = row.map((badge) => badge.key).join('|');
      rows.push({ kind: 'tiles', key, items: row, first: at === 0 });
    }
    return rows;
  });
}

export function rowIndexOf(rows: readonly BadgeGridRow[], badgeKey: string): number {
  return rows.findIndex(
    (row) => row.kind === 'tiles' && row.items.some(({ key }) => key === badgeKey),
  );
}

export function badgesServerNew(badges: readonly Badge[]): Set<string> {
  const fresh = visibleBadges(badges).filter(({ isNew }) => isNew === true);
  return new Set(fresh.map(({ key }) => key));
}

/** Returns the same object if nothing was new, to avoid a re-render. */
export function badgesSeenData(answer: BadgesAnswer): BadgesAnswer {
  if (!answer.badges.some(({ isNew }) => isNew === true)) return answer;
  return {
    ...answer,
    badges: answer.badges.map((badge) => (badge.isNew ? { ...badge, isNew: false } : badge)),
  };
}
