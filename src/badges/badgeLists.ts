import type { Badge, BadgesAnswer } from '@/contract/badges';
import {
  type BadgeSectionId,
  badgeSections,
  isRealWorldBadge,
  openBadges,
  shownBadges,
} from './badgeCatalogue';
import { stepFraction } from './badgeState';

export type BadgeGoal = {
  badge: Badge;
  /** Nothing is left to climb: the badge is the one furthest up. */
  allDone: boolean;
};

export type BadgeGridRow =
  | { kind: 'header'; key: string; section: BadgeSectionId | 'start' }
  | {
      kind: 'tiles';
      key: string;
      items: Badge[];
      /** The first row of its section. */
      first: boolean;
    };

/** The greatest by the measure; of equals the first. */
function best(badges: readonly Badge[], measure: (badge: Badge) => number): Badge | null {
  let winner: Badge | null = null;
  for (const badge of badges) {
    if (!winner || measure(badge) > measure(winner)) winner = badge;
  }
  return winner;
}

/** Weather cannot be hurried, so real-world badges are no goal while another is left. */
export function nearestGoal(badges: readonly Badge[]): BadgeGoal | null {
  const open = openBadges(badges);
  const climbing = open.filter(
    ({ key, nextThreshold }) =>
      !isRealWorldBadge(key) && nextThreshold !== null && nextThreshold !== undefined,
  );
  const next = best(climbing, stepFraction);
  if (next) return { badge: next, allDone: false };
  const furthest = best(open, ({ grade, maxGrade }) => (maxGrade > 0 ? grade / maxGrade : 0));
  return furthest && { badge: furthest, allDone: true };
}

/** Earned of all, secrets counted among all. */
export function badgesCount(badges: readonly Badge[]): { x: number; y: number } {
  const earned = openBadges(badges).filter(({ grade }) => grade > 0);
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
  const fresh = openBadges(badges).filter(({ isNew }) => isNew === true);
  return new Set(fresh.map(({ key }) => key));
}

/** The very same answer when nothing in it was new. */
export function badgesSeenData(answer: BadgesAnswer): BadgesAnswer {
  if (!answer.badges.some(({ isNew }) => isNew === true)) return answer;
  return {
    ...answer,
    badges: answer.badges.map((badge) => (badge.isNew ? { ...badge, isNew: false } : badge)),
  };
}
