import { ApiError } from '@/api/apiErrors';
import { onPlayerChange } from '@/session/sessionStore';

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
export function createSeenRequest<Entry extends { answer: Answer | null }, Answer>({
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
