import { onPlayerChange } from '@/session/sessionStore';

/** Asks once: whoever asks under the same key meanwhile hears the same answer. */
export function createSharedRequest<Answer>() {
  const underWay = new Map<string, Promise<Answer>>();
  onPlayerChange(() => underWay.clear());
  return (key: string, ask: () => Promise<Answer>): Promise<Answer> => {
    const running = underWay.get(key);
    if (running) return running;
    const request = ask().finally(() => {
      if (underWay.get(key) === request) underWay.delete(key);
    });
    underWay.set(key, request);
    return request;
  };
}
