import { useRef, useState } from 'react';
import { ApiError } from '@/api/apiErrors';
import { invalidateQuery } from '@/api/invalidateQueries';
import { ME_KEY } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import { finishCapsuleVisible, useWalkStore, walkFinishOutcomeOf } from '@/api/stores/walkStore';
import { walksApi } from '@/api/walksApi';
import { offerSoftAsk, softAskTicket } from '@/asks/softAskStore';
import { logWalk } from '@/foundation/walkLog';
import { tellWalkSeen } from './seenSummariesFile';
import { readWalkState } from './walkStateQuery';

/** Ends the current walk. Its summary is then shown. */
async function finishWalk() {
  const ticket = softAskTicket();
  try {
    const { summary, ask } = await walksApi.finishWalk();
    useWalkStore.getState().applyFinished(summary);
    offerSoftAsk(ask, ticket);
    logWalk('walk', `finished manually id=${summary.id}`);
    return 'shown' as const;
  } catch (error) {
    const outcome = walkFinishOutcomeOf(error instanceof ApiError ? error.code : null);
    if (outcome !== 'failed') useWalkStore.getState().clearCurrent();
    logWalk('walk', `finish refused ${outcome}`);
    // The walk may have ended although the response with its summary was lost.
    readWalkState();
    return outcome;
  } finally {
    // The last metres may have completed the walk task. Only `/v1/me` returns its experience.
    void invalidateQuery(queryClient, ME_KEY);
  }
}

/** Marks the summary as seen in the app and on the server, so that it does not return. */
function markShown(): void {
  const { pending, markShown: mark } = useWalkStore.getState();
  if (!pending) return;
  mark(pending.id);
  void tellWalkSeen(pending.id);
}

/** Whether the walk can be ended, and the summary that is waiting to be shown. */
export function useWalkSummary() {
  const summary = useWalkStore((walk) => walk.pending);
  const canFinish = useWalkStore((walk) => finishCapsuleVisible(walk.current));
  const [finishing, setFinishing] = useState(false);
  const isRunning = useRef(false);

  const finish = async () => {
    if (isRunning.current) return 'failed' as const;
    isRunning.current = true;
    setFinishing(true);
    try {
      return await finishWalk();
    } finally {
      isRunning.current = false;
      setFinishing(false);
    }
  };
  return { summary, canFinish, finishing, finish, markShown };
}
