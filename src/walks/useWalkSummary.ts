import { useRef, useState } from 'react';
import { ApiError } from '@/api/apiErrors';
import { finishCapsuleVisible, useWalkStore, walkFinishOutcomeOf } from '@/api/stores/walkStore';
import { walksApi } from '@/api/walksApi';
import { offerSoftAsk, softAskTicket } from '@/asks/softAskStore';
import { logWalk } from '@/foundation/walkLog';
import { tellWalkSeen } from './toldWalksFile';
import { readWalkState } from './walkStateQuery';

/** Ends the walk under way. Its summary then waits to be shown. */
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
    // The walk may have ended all the same, and only the answer with its summary was lost.
    readWalkState();
    return outcome;
  }
}

/** Here and on the server: it does not come back. */
function markShown(): void {
  const { pending, markShown: mark } = useWalkStore.getState();
  if (!pending) return;
  mark(pending.id);
  void tellWalkSeen(pending.id);
}

/** The player's walk: whether it can be ended, and the summary that waits after that. */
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
