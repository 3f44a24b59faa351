import { QueryClient, QueryObserver } from '@tanstack/react-query';
import { invalidateGameQueries } from './gameQueries';

test('refetches a first read that was requested before the change', async () => {
  const cache = new QueryClient();
  let cards = 0;
  const answers: (() => void)[] = [];
  const queryFn = () => {
    const now = cards;
    return new Promise<number>((resolve) => answers.push(() => resolve(now)));
  };
  const screen = new QueryObserver(cache, { queryKey: ['me', 'en'], queryFn });
  const leave = screen.subscribe(() => {});
  cards = 1;
  const refreshed = invalidateGameQueries(cache);
  answers[0]?.();
  await new Promise((resume) => setImmediate(resume));
  answers[1]?.();
  await refreshed;
  expect(screen.getCurrentResult().data).toBe(1);
  leave();
  cache.clear();
});
