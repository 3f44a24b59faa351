import { QueryClient, QueryObserver } from '@tanstack/react-query';
import { freshMs, readForView } from './readAgain';

test.each([
  ['has just read', 0, false, 1],
  ['has read a while ago', freshMs + 1, false, 2],
  ['has just read, before a change that it has not shown yet', 0, true, 2],
])('a screen that comes into view and %s', async (_when, agoMs, isOutdated, reads) => {
  const cache = new QueryClient();
  const queryKey = ['collection', 'en'];
  const queryFn = jest.fn(async () => 'cards');
  const leave = new QueryObserver(cache, { queryKey, queryFn }).subscribe(() => {});
  await new Promise((resume) => setImmediate(resume));
  cache.setQueryData(queryKey, 'cards', { updatedAt: Date.now() - agoMs });
  if (isOutdated) await cache.invalidateQueries({ queryKey, refetchType: 'none' });
  readForView(cache, ['collection']);
  expect(queryFn).toHaveBeenCalledTimes(reads);
  leave();
  cache.clear();
});
