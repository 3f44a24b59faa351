import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { ApiError } from '@/api/apiErrors';
import { queryClient } from '@/api/queryClient';
import { socialApi } from '@/api/socialApi';
import { complete } from '@/contract/complete';
import { friendAnswer } from '@/contract/gifts';
import { useSession } from '@/session/sessionStore';
import { useFriendSheet, useRemoveFriend } from './friendsQuery';

afterAll(() => queryClient.clear());

test('keeps showing a removed friend while the sheet closes', async () => {
  useSession.getState().setSession('token', 'account');
  const friend = complete(friendAnswer, { id: 'ann' });
  const gone = new ApiError('gone', 404, 'FRIEND_NOT_FOUND', null);
  const getFriend = jest.spyOn(socialApi, 'getFriend').mockResolvedValue(friend);
  jest.spyOn(socialApi, 'removeFriend').mockResolvedValue({ returned: 0 });
  const { result } = await renderHook(
    () => {
      const { data, isFetching } = useFriendSheet('ann');
      return { data, isFetching, remove: useRemoveFriend() };
    },
    {
      wrapper: ({ children }: { children: ReactNode }) => (
        <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
      ),
    },
  );
  await waitFor(() => expect(result.current.data).toEqual(friend));
  getFriend.mockRejectedValue(gone);
  await act(async () => void (await result.current.remove.mutateAsync('ann')));
  await waitFor(() => expect(result.current.isFetching).toBe(false));
  expect(result.current.data).toEqual(friend);
});
