import { walksApi } from '@/api/walksApi';
import { keepSeenIds } from '@/foundation/seenIds';
import { TOLD_WALKS_KEY } from '@/foundation/storageKeys';
import { describeError, logWalk } from '@/foundation/walkLog';

/** Walks whose summary the player has seen. */
export const { isSeen: isWalkTold, tellSeen: tellWalkSeen } = keepSeenIds(
  TOLD_WALKS_KEY,
  walksApi.markWalkSeen,
  (id, error) => logWalk('walk', `seen failed id=${id} ${describeError(error)}`),
);
