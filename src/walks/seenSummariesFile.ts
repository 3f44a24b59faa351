import { walksApi } from '@/api/walksApi';
import { createReadReceipts } from '@/foundation/readReceipts';
import { TOLD_WALKS_KEY } from '@/foundation/storageKeys';
import { describeError, logWalk } from '@/foundation/walkLog';

/** Walks whose summary the player has seen. */
export const { isSeen: isWalkTold, tellSeen: tellWalkSeen } = createReadReceipts(
  TOLD_WALKS_KEY,
  walksApi.markWalkSeen,
  (id, error) => logWalk('walk', `seen failed id=${id} ${describeError(error)}`),
);
