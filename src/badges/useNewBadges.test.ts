import { renderHook, waitFor } from '@testing-library/react-native';
import { api } from '@/api/api';
import { queryClient } from '@/api/queryClient';
import { badge } from '@/api/testing/records';
import type { BadgesAnswer } from '@/contract/badges';
import { BADGES_QUERY_KEY } from './badgesQuery';
import { useNewBadges } from './useNewBadges';

const fresh = [badge('walker', { isNew: true }), badge('reader')];
const cachedNew = () =>
  queryClient.getQueryData<BadgesAnswer>(BADGES_QUERY_KEY)?.badges.some(({ isNew }) => isNew);

afterAll(() => queryClient.clear());

async function visitBadges() {
  queryClient.setQueryData(BADGES_QUERY_KEY, { badges: fresh });
  const view = await renderHook(
    ({ badges, inView }: { badges: typeof fresh; inView: boolean }) => useNewBadges(badges, inView),
    { initialProps: { badges: fresh, inView: true } },
  );
  return { ...view, marked: () => [...view.result.current] };
}

it('marks new badges until the player leaves, and reports them to the server once', async () => {
  const tell = jest.spyOn(api, 'markBadgesSeen').mockResolvedValue(undefined);
  const { marked, rerender } = await visitBadges();
  expect(marked()).toEqual(['walker']);
  await rerender({ badges: [badge('walker'), badge('reader')], inView: true });
  expect(marked()).toEqual(['walker']);
  expect(cachedNew()).toBe(true);

  await rerender({ badges: fresh, inView: false });
  expect(marked()).toEqual([]);
  expect(cachedNew()).toBe(false);
  expect(tell).toHaveBeenCalledTimes(1);
});

it('marks the badges again if the report failed', async () => {
  const tell = jest.spyOn(api, 'markBadgesSeen').mockRejectedValue(new Error('lost'));
  tell.mockClear();
  const { marked, rerender } = await visitBadges();
  await rerender({ badges: fresh, inView: false });
  expect(cachedNew()).toBe(true);
  await rerender({ badges: fresh, inView: true });
  expect(marked()).toEqual(['walker']);
  await waitFor(() => expect(tell).toHaveBeenCalledTimes(2));
});
