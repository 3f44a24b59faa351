import { ApiError } from '@/api/apiErrors';
import { pouchApi } from '@/api/pouchApi';
import { dropPouchStone } from '@/api/stores/pouchCache';
import { guestWallKnown } from '@/asks/guestWallStore';
import type { PouchAnswer, StoneOpenAnswer, StudyAnswer } from '@/contract/pouch';
import { onPlayerChange } from '@/session/sessionStore';
import { stoneOpenFailure } from './stoneResult';
import { type StudyKnown, studyFailure } from './studyRules';
import { lostAnswers, type UnseenStone, type UnseenStudy } from './unseenStones';
import {
  dropStone,
  dropStudy,
  keepStone,
  keepStudy,
  unseenStone,
  unseenStudy,
  useUnseenStones,
} from './unseenStore';

type Options<Entry, Answer> = {
  keep: (entry: Entry) => void;
  /** `isNews` is true if the player has not seen the result of an earlier attempt. */
  send: (entry: Entry, how: { isNews: boolean }) => Promise<Answer>;
  /** Called if the error code means that there is nothing to request any more. */
  drop: (entry: Entry) => void;
  isGone: (code: string | null) => boolean;
};

/**
 * Requests something that can happen only once. The request and its response are persisted until
 * the player has seen the result, so that parallel calls, and retries after a lost response, return
 * the same.
 */
function createSeenRequest<Entry extends { answer: Answer | null }, Answer>({
  keep,
  send,
  drop,
  isGone,
}: Options<Entry, Answer>) {
  const underWay = new Map<string, Promise<Answer>>();
  onPlayerChange(() => underWay.clear());

  const ask = async (earlier: Entry | undefined, fresh: Entry): Promise<Answer> => {
    const entry = earlier ?? fresh;
    // Persist it before sending the request: the app can be closed while the request is in flight.
    if (!earlier) keep(entry);
    try {
      const answer = await send(entry, { isNews: earlier !== undefined });
      keep({ ...entry, answer });
      return answer;
    } catch (error) {
      // Other errors do not prove that an earlier attempt failed: its response can be lost.
      // Android's HTTP client also repeats requests on its own.
      if (error instanceof ApiError && isGone(error.code)) drop(entry);
      throw error;
    }
  };

  return (key: string, earlier: Entry | undefined, fresh: Entry): Promise<Answer> => {
    if (earlier?.answer) return Promise.resolve(earlier.answer);
    const running = underWay.get(key);
    if (running) return running;
    const request = ask(earlier, fresh).finally(() => {
      if (underWay.get(key) === request) underWay.delete(key);
    });
    underWay.set(key, request);
    return request;
  };
}

const askForStone = createSeenRequest<UnseenStone, StoneOpenAnswer>({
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
  askForStone(stone.stoneId, unseenStone(stone.stoneId), { ...stone, answer: null });

/**
 * Requests lost responses again at once. Without them, the shelves would show a stone's content
 * before the player has seen it.
 */
export function askForLostAnswers(pouch: PouchAnswer): void {
  // The request would open the login wall without any action of the player.
  if (guestWallKnown()) return;
  for (const stone of lostAnswers(pouch, useUnseenStones.getState().kept)) {
    openStone(stone).catch(() => {});
  }
}

const askForStudy = createSeenRequest<UnseenStudy, StudyAnswer>({
  keep: keepStudy,
  send: ({ cardId, targetStep }, how) => pouchApi.studySamples(cardId, targetStep, how),
  isGone: (code) => studyFailure(code) === 'gone',
  drop: ({ cardId }) => dropStudy(cardId),
});

/** Spends a creature's samples on its next star exactly once. */
export const studySamples = (
  cardId: string,
  targetStep: 2 | 3,
  { samples, need }: Pick<StudyKnown, 'samples' | 'need'>,
): Promise<StudyAnswer> =>
  askForStudy(cardId, unseenStudy(cardId, targetStep), {
    cardId,
    targetStep,
    samples,
    need,
    answer: null,
  });
