import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { NetworkError } from '@/api/apiErrors';
import { queryClient } from '@/api/queryClient';
import { socialApi } from '@/api/socialApi';
import type { MyGiftsAnswer, SentGift } from '@/contract/gifts';
import { useSession } from '@/session/sessionStore';
import { useShelfRows } from './useShelfRows';

const target = { cardId: 'card', cardKey: 'ginkgo', name: 'Ginkgo', onShelf: 0, waiting: 1 };

afterAll(() => queryClient.clear());

test('hides the note about a failed attempt as soon as the gift is being taken back again', async () => {
  useSession.getState().setSession('token', 'account');
  const gift = { id: 'gift', genus: { cardKey: 'ginkgo' } } as SentGift;
  const mine = { pending: [gift], opened: [], incoming: [] } as unknown as MyGiftsAnswer;
  jest.spyOn(socialApi, 'getMyGifts').mockResolvedValue(mine);
  const revoke = jest.spyOn(socialApi, 'revokeGift');
  const { result } = await renderHook(() => useShelfRows(target, () => {}), {
    wrapper: ({ children }: { children: ReactNode }) => (
      <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
    ),
  });
  await waitFor(() => expect(result.current.rows).toHaveLength(1));

  revoke.mockRejectedValueOnce(new NetworkError('offline', '/v1/me/gifts'));
  await act(async () => result.current.takeBack('gift'));
  await waitFor(() => expect(result.current.rows[0]?.failed).toBe(true));
  revoke.mockReturnValueOnce(new Promise(() => {}));
  await act(async () => result.current.takeBack('gift'));
  expect(result.current.rows).toMatchObject([{ taking: true, failed: false }]);
});
