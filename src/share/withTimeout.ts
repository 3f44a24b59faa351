/** Runs `work` with a time limit. Aborts it on timeout, or when `ended` is aborted. */
export function withTimeout<T>(
  limitMs: number,
  ended: AbortSignal,
  work: (signal: AbortSignal) => Promise<T>,
): Promise<T> {
  if (ended.aborted) return Promise.reject(new Error('share ended'));
  if (limitMs <= 0) return Promise.reject(new Error('share deadline'));
  return new Promise((resolve, reject) => {
    const own = new AbortController();
    const giveUp = (reason: string) => {
      own.abort();
      reject(new Error(reason));
    };
    const end = () => giveUp('share ended');
    const timer = setTimeout(() => giveUp('share timeout'), limitMs);
    ended.addEventListener('abort', end);
    work(own.signal)
      .then(resolve, reject)
      .finally(() => {
        clearTimeout(timer);
        ended.removeEventListener('abort', end);
      });
  });
}
