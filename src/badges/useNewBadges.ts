import { useEffect, useState } from 'react';
import { api } from '@/api/api';
import { queryClient } from '@/api/queryClient';
import type { Badge, BadgesAnswer } from '@/contract/badges';
import { badgesSeenData, badgesServerNew } from './badgeLists';
import { BADGES_QUERY_KEY } from './badgesQuery';

type Visit = { fresh: ReadonlySet<string> };

const forgetNews = () =>
  queryClient.setQueryData<BadgesAnswer>(
    BADGES_QUERY_KEY,
    (answer) => answer && badgesSeenData(answer),
  );

/**
 * Badges that were new when the player opened the list. They stay marked until the player leaves.
 * They are reported to the server as seen.
 */
export function useNewBadges(
  badges: readonly Badge[] | null,
  inView: boolean,
): ReadonlySet<string> {
  const [visit, setVisit] = useState<Visit | null>(null);
  if (inView && badges && !visit) setVisit({ fresh: badgesServerNew(badges) });
  if (!inView && visit) setVisit(null);

  useEffect(() => {
    if (!visit || visit.fresh.size === 0) return;
    let told = false;
    let over = false;
    api.markBadgesSeen().then(
      () => {
        told = true;
        if (over) forgetNews();
      },
      // The badges stay new, so the next visit reports them again.
      () => {},
    );
    return () => {
      over = true;
      if (told) forgetNews();
    };
  }, [visit]);

  return visit?.fresh ?? none;
}

const none: ReadonlySet<string> = new Set();
