import { onPlayerChange } from '@/session/sessionStore';

/** Shares one pending request between all callers with the same key. */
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
