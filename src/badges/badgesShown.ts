import type { Badge } from '@/contract/badges';
import { visibleBadges } from './badgeCatalogue';
import { stepsPosition } from './badgeState';

/** The grade and filled segments with which a badge was last shown. */
type BadgeShown = { grade: number; pos: number };
export type BadgesSnapshot = ReadonlyMap<string, BadgeShown>;

const unseen: BadgeShown = { grade: 0, pos: 0 };

export function badgesSnapshotOf(badges: readonly Badge[], mostSegments: number): BadgesSnapshot {
  return new Map(
    visibleBadges(badges).map((badge) => [
      badge.key,
      { grade: badge.grade, pos: stepsPosition(badge, mostSegments) },
    ]),
  );
}

/**
 * The previous state of each badge whose grade has risen since the snapshot, or null if there is
 * none.
 */
export function badgesRise(
  snapshot: BadgesSnapshot | undefined,
  badges: readonly Badge[],
): BadgesSnapshot | null {
  if (!snapshot) return null;
  const rises = new Map<string, BadgeShown>();
  for (const { key, grade } of visibleBadges(badges)) {
    const before = snapshot.get(key) ?? unseen;
    if (grade > before.grade) rises.set(key, before);
  }
  return rises.size > 0 ? rises : null;
}
