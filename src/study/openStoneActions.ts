import { ApiError } from '@/api/apiErrors';
import { pouchApi } from '@/api/pouchApi';
import { dropPouchStone } from '@/api/stores/pouchCache';
import { guestWallKnown } from '@/asks/guestWallStore';
import type { PouchAnswer, StoneOpenAnswer } from '@/contract/pouch';
import { onPlayerChange } from '@/session/sessionStore';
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
    const refused = error instanceof ApiError && error.status < 500;
    const isGone = refused && stoneOpenFailure(error.code) === 'gone';
    // Any other refusal says nothing of an earlier try, whose answer was lost.
    if (isGone || (refused && !earlier)) dropStone(stoneId);
    if (isGone) dropPouchStone(stoneId);
    throw error;
  }
}

const underWay = new Map<string, Promise<StoneOpenAnswer>>();
onPlayerChange(() => underWay.clear());

/**
 * Opens a stone, once: whoever asks for the same one meanwhile, or again after its answer was lost, hears
 * the same. The phone keeps it until its inside has been seen.
 */
export function openStone(stone: Stone): Promise<StoneOpenAnswer> {
  const { stoneId } = stone;
  const known = unseenStone(stoneId)?.answer;
  if (known) return Promise.resolve(known);
  const running = underWay.get(stoneId);
  if (running) return running;
  const request = ask(stone).finally(() => {
    if (underWay.get(stoneId) === request) underWay.delete(stoneId);
  });
  underWay.set(stoneId, request);
  return request;
}

/** The server tells a lost answer again for some minutes only. */
export function askForLostAnswers(pouch: PouchAnswer): void {
  // It would be answered with the question to sign in, out of nowhere.
  if (guestWallKnown()) return;
  for (const stone of lostAnswers(pouch, useUnseenStones.getState().kept)) {
    openStone(stone).catch(() => {});
  }
}
