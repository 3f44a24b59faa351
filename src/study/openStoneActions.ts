import { pouchApi } from '@/api/pouchApi';
import { dropPouchStone } from '@/api/stores/pouchCache';
import { guestWallKnown } from '@/asks/guestWallStore';
import type { PouchAnswer, StoneOpenAnswer } from '@/contract/pouch';
import { createSeenRequest } from './seenRequestActions';
import { stoneOpenFailure } from './stoneResult';
import { lostAnswers, type UnseenStone } from './unseenStones';
import { dropStone, keepStone, unseenStone, useUnseenStones } from './unseenStonesStore';

const ask = createSeenRequest<UnseenStone, StoneOpenAnswer>({
  keep: keepStone,
  send: ({ stoneId }, how) => pouchApi.openPouchStone(stoneId, how),
  isGone: (code) => stoneOpenFailure(code) === 'gone',
  drop: ({ stoneId }) => {
    dropStone(stoneId);
    dropPouchStone(stoneId);
  },
});

/** Opens a stone exactly once. */
export const openStone = (stone: Omit<UnseenStone, 'answer'>): Promise<StoneOpenAnswer> =>
  ask(stone.stoneId, unseenStone(stone.stoneId), { ...stone, answer: null });

/** Requests lost responses again at once. The server can repeat them for a few minutes only. */
export function askForLostAnswers(pouch: PouchAnswer): void {
  // The request would open the login wall without any action of the player.
  if (guestWallKnown()) return;
  for (const stone of lostAnswers(pouch, useUnseenStones.getState().kept)) {
    openStone(stone).catch(() => {});
  }
}
