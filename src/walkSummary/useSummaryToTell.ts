import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import type { WalkSummary } from '@/contract/walks';
import { useWalkSummary } from '@/walks/useWalkSummary';

/** How many screens tell of a walk now. */
let telling = 0;

/**
 * The walk that this screen tells, once. Whoever comes when there is none, by an old link for example, is
 * led back to where there is something to see.
 */
export function useSummaryToTell(): WalkSummary | null {
  const router = useRouter();
  const { summary: pending, markShown } = useWalkSummary();
  const [summary] = useState(pending);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a screen tells one walk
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
