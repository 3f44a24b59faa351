import '@/platform/testing/androidPhone';

import { router, Stack } from 'expo-router';
import { act, fireEvent, renderRouter, screen, waitFor } from 'expo-router/testing-library';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import { socialApi } from '@/api/socialApi';
import { complete } from '@/contract/complete';
import { giftOpenAnswer, giftPreviewAnswer } from '@/contract/gifts';
import { useSession } from '@/session/sessionStore';
import { GiftScreen } from './GiftScreen';

const code = 'ABCD2345';
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

test('shows what is in a gift whose link was pressed twice', async () => {
  jest.useFakeTimers();
  useSession.getState().setSession('token', 'account');
  const gift = (state: 'waiting' | 'openedByYou') => complete(giftPreviewAnswer, { code, state });
  jest.spyOn(socialApi, 'getGiftPreview').mockResolvedValue(gift('waiting'));
  const card = { id: 'card', kind: 'CONFIRMED', finish: 'COMMON', previousFinish: null } as const;
  const answer = complete(giftOpenAnswer, { gift: gift('openedByYou'), card });
  jest
    .spyOn(socialApi, 'openGift')
    .mockResolvedValue({ ...answer, replayed: true })
    .mockResolvedValueOnce(answer);
  await renderRouter({
    _layout: () => <Stack />,
    index: () => null,
    'gift/[code]': () => (
      <QueryProvider>
        <GiftScreen target={{ code }} />
      </QueryProvider>
    ),
    'card/[id]': () => null,
  });
  for (let times = 0; times < 2; times += 1) await act(async () => router.push(`/gift/${code}`));
  await pass(100);
  await fireEvent.press(screen.getAllByRole('button', { name: 'Open the box' }).at(-1)!);
  // The screen behind now requests the gift too, and would show its card instead.
  await waitFor(() => expect(socialApi.openGift).toHaveBeenCalledTimes(2));
  await pass(100);
  expect(screen).toHavePathname(`/gift/${code}`);
});
