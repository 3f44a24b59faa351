import { ApiError } from '@/api/apiErrors';
import { pouchApi } from '@/api/pouchApi';
import { createSharedRequest } from '@/api/sharedRequest';
import { dropPouchStone } from '@/api/stores/pouchCache';
import { guestWallKnown } from '@/asks/guestWallStore';
import type { PouchAnswer, StoneOpenAnswer } from '@/contract/pouch';
import { stoneOpenFailure } from './stoneResult';
import { lostAnswers, type UnseenStone } from './unseenStones';
import { dropStone, keepStone, unseenStone, useUnseenStones } from './unseenStonesStore';

type Stone = Omit<UnseenStone, 'answer'>;

async function ask(stone: Stone): Promise<StoneOpenAnswer> {
  const { stoneId } = stone;
  const earlier = unseenStone(stoneId);
  // Persist it before sending the request: the app can be closed while the request is in flight.
  const kept = earlier ?? { ...stone, answer: null };
  if (!earlier) keepStone(kept);
  try {
    const answer = await pouchApi.openPouchStone(stoneId, { isNews: earlier !== undefined });
    keepStone({ ...kept, answer });
    return answer;
  } catch (error) {
    // Other errors do not prove that an earlier attempt failed: its response can be lost. Android's
    // HTTP client also repeats requests on its own.
    if (error instanceof ApiError && stoneOpenFailure(error.code) === 'gone') {
      dropStone(stoneId);
      dropPouchStone(stoneId);
    }
    throw error;
  }
}

const askOnce = createSharedRequest<StoneOpenAnswer>();

/**
 * Opens a stone exactly once. Parallel calls, and retries after a lost response, return the same
 * result. The stone stays persisted until the player has seen its content.
 */
export function openStone(stone: Stone): Promise<StoneOpenAnswer> {
  const { stoneId } = stone;
  const known = unseenStone(stoneId)?.answer;
  if (known) return Promise.resolve(known);
  return askOnce(stoneId, () => ask(stone));
}

/** Requests lost responses again at once. The server can repeat them for a few minutes only. */
export function askForLostAnswers(pouch: PouchAnswer): void {
  // The request would open the login wall without any action of the player.
  if (guestWallKnown()) return;
  for (const stone of lostAnswers(pouch, useUnseenStones.getState().kept)) {
    openStone(stone).catch(() => {});
  }
}
