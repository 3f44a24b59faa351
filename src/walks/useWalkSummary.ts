import { useRef, useState } from 'react';
import { ApiError } from '@/api/apiErrors';
import {
  finishCapsuleVisible,
  useWalkStore,
  type WalkFinishOutcome,
  walkFinishOutcomeOf,
} from '@/api/stores/walkStore';
import { walksApi } from '@/api/walksApi';
import { logWalk } from '@/foundation/walkLog';
import { offerSoftAsk, softAskTicket } from '@/guidance/softAskStore';

/** The walk that can be finished by hand, and the finished one that is still to be shown. */
export function useWalkSummary() {
  const summary = useWalkStore((walks) => walks.pending);
  const canFinish = useWalkStore((walks) => finishCapsuleVisible(walks.current));
  const [finishing, setFinishing] = useState(false);
  const running = useRef(false);

  const finish = async (): Promise<'shown' | WalkFinishOutcome> => {
    if (running.current) return 'failed';
    running.current = true;
    setFinishing(true);
    try {
      return await finishWalk();
    } finally {
      running.current = false;
      setFinishing(false);
    }
  };

  return { summary, canFinish, finishing, finish, markShown: markWalkShown };
}

async function finishWalk(): Promise<'shown' | WalkFinishOutcome> {
  const ticket = softAskTicket();
  try {
    const { summary, ask } = await walksApi.finishWalk();
    useWalkStore.getState().applyFinished(summary);
    offerSoftAsk(ask, ticket);
    logWalk('walk', `finished manually id=${summary.id}`);
    return 'shown';
  } catch (error) {
    const outcome = walkFinishOutcomeOf(error instanceof ApiError ? error.code : null);
    // There is nothing to finish, or not yet: the key for it goes.
    if (outcome !== 'failed') useWalkStore.getState().clearCurrent();
    logWalk('walk', `finish refused ${outcome}`);
    return outcome;
  }
}

function markWalkShown(): void {
  const { pending, markShown } = useWalkStore.getState();
  if (!pending) return;
  markShown(pending.id);
  walksApi.markWalkSeen(pending.id).catch((error: unknown) => {
    logWalk('walk', `seen failed id=${pending.id} ${String(error).slice(0, 80)}`);
  });
}
