import { act, renderHook, waitFor } from '@testing-library/react-native';
import { NetworkError } from '@/api/apiErrors';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import { socialApi } from '@/api/socialApi';
import { complete } from '@/contract/complete';
import { giftOpenAnswer, giftPreviewAnswer } from '@/contract/gifts';
import { useSession } from '@/session/sessionStore';
import { offerUnreachedGifts } from '../gifts/giftActions';
import { isGiftBoxShown } from '../gifts/giftsStore';
import { useGiftScreen } from './useGiftScreen';

jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/network/network', () => ({
  network: { isOnline: () => true, subscribe: () => () => {} },
}));

const code = 'ABCD2345';
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  jest.useFakeTimers();
  useSession.getState().setSession('token', 'account');
});
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

const showGift = () => renderHook(() => useGiftScreen({ code }), { wrapper: QueryProvider });

test('a box that has loaded late and was left unopened is not offered again', async () => {
  const read = jest.spyOn(socialApi, 'getGiftPreview').mockRejectedValue(new NetworkError('', ''));
  const { result, unmount } = await showGift();
  await pass(5000);
  expect(result.current.state.phase).toBe('error');
  read.mockResolvedValue(complete(giftPreviewAnswer, { code }));
  await pass(10_000);
  expect(result.current.state.phase).toBe('box');
  await unmount();
  // The server responds again.
  await offerUnreachedGifts();
  expect(isGiftBoxShown(code)).toBe(true);
});

test('a box that could not be opened is offered again, even if left during another attempt', async () => {
  jest.spyOn(socialApi, 'getGiftPreview').mockResolvedValue(complete(giftPreviewAnswer, { code }));
  const open = jest.spyOn(socialApi, 'openGift').mockRejectedValue(new NetworkError('', ''));
  const { result, unmount } = await showGift();
  await pass(100);
  await act(() => result.current.open());
  await pass(100);
  expect(result.current.state.phase).toBe('error');
  open.mockReturnValue(new Promise(() => {}));
  await act(() => result.current.retry());
  await pass(100);
  await unmount();
  await offerUnreachedGifts();
  expect(isGiftBoxShown(code)).toBe(false);
});

test('a gift opened before is not celebrated again after a connection failure', async () => {
  const gift = complete(giftPreviewAnswer, { code, state: 'openedByYou' });
  jest.spyOn(socialApi, 'getGiftPreview').mockResolvedValue(gift);
  const answer = complete(giftOpenAnswer, { gift, replayed: true });
  const offline = new NetworkError('', '');
  jest.spyOn(socialApi, 'openGift').mockRejectedValueOnce(offline).mockResolvedValue(answer);
  const { result } = await showGift();
  await waitFor(() => expect(result.current.state.phase).toBe('error'));
  await pass(10_000);
  expect(result.current.state).toMatchObject({ phase: 'opened', result: { replayed: true } });
});
