import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import type { WalkSummary } from '@/contract/walks';
import { useWalkSummary } from '@/walks/useWalkSummary';

/** Number of open summary screens. */
let telling = 0;

/**
 * The walk that this screen presents, once. Without one, for example after an old link, returns to
 * the summary that is already open, or to the map.
 */
export function useSummaryToTell(): WalkSummary | null {
  const router = useRouter();
  const { summary: pending, markShown } = useWalkSummary();
  const [summary] = useState(pending);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each screen shows one walk
  useEffect(() => {
    if (!summary) {
      if (telling > 0) router.back();
      else router.dismissTo('/');
      return;
    }
    telling += 1;
    markShown();
    return () => {
      telling -= 1;
    };
  }, []);
  return summary;
}
