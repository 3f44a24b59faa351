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
  // Before it is sent: the app may be closed while the request is on its way.
  const kept = earlier ?? { ...stone, answer: null };
  if (!earlier) keepStone(kept);
  try {
    const answer = await pouchApi.openPouchStone(stoneId, { isNews: earlier !== undefined });
    keepStone({ ...kept, answer });
    return answer;
  } catch (error) {
    // Any other refusal says nothing of an earlier try, whose answer was lost. The phone's system makes such
    // tries by itself.
    if (error instanceof ApiError && stoneOpenFailure(error.code) === 'gone') {
      dropStone(stoneId);
      dropPouchStone(stoneId);
    }
    throw error;
  }
}

const askOnce = createSharedRequest<StoneOpenAnswer>();

/**
 * Opens a stone, once: whoever asks for the same one meanwhile, or again after its answer was lost, hears
 * the same. The phone keeps it until its inside has been seen.
 */
export function openStone(stone: Stone): Promise<StoneOpenAnswer> {
  const { stoneId } = stone;
  const known = unseenStone(stoneId)?.answer;
  if (known) return Promise.resolve(known);
  return askOnce(stoneId, () => ask(stone));
}

/** The server tells a lost answer again for some minutes only. */
export function askForLostAnswers(pouch: PouchAnswer): void {
  // It would be answered with the question to sign in, out of nowhere.
  if (guestWallKnown()) return;
  for (const stone of lostAnswers(pouch, useUnseenStones.getState().kept)) {
    openStone(stone).catch(() => {});
  }
}
