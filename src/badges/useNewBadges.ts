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
 * The badges that were new when the player came to look. They stay marked for the whole visit, and the
 * server hears once that they were seen.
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
      // The next visit marks them again, and tells the server again.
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
