import { act, renderHook } from '@testing-library/react-native';
import type { AlbumSlot } from '@/contract/album';
import { collectionCase } from '@/dev/cases/collectionCase';
import { i18n } from '@/i18n/i18n';
import { useSession } from '@/session/sessionStore';
import { albumScreenModel } from './albumModel';
import { type AlbumSummary, albumSummaryOf } from './albumSummary';
import { useVolumeRise } from './useVolumeRise';

jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/files/files');
jest.useFakeTimers();

const model = albumScreenModel(collectionCase('en').albums);
const before = albumSummaryOf(i18n.t, {
  model,
  failed: false,
  other: null,
  chosen: null,
}) as AlbumSummary;
const meet = (cell: AlbumSlot) =>
  cell.position === 5 ? { ...cell, state: 'open' as const } : cell;
const after: AlbumSummary = { ...before, x: before.x + 1, cells: before.cells!.map(meet) };

const wait = (ms: number) => act(async () => void jest.advanceTimersByTime(ms));
type Look = { album: AlbumSummary; inView: boolean };
const open = (album: AlbumSummary) =>
  renderHook(({ album, inView }: Look) => useVolumeRise(album, inView), {
    initialProps: { album, inView: true },
  });
const leave = { album: after, inView: false };
const comeBack = { album: after, inView: true };

beforeEach(() => useSession.getState().setSession('token', 'guest'));
afterEach(() => useSession.getState().setAccessToken(null));

test('animates a new cell once, and counts up from the number last seen', async () => {
  const { result, rerender } = await open(before);
  expect(result.current).toEqual({ rise: null, shownX: undefined });
  await rerender(comeBack);
  expect(result.current.rise?.from.get(5)).toBe('gray');
  expect(result.current.shownX).toBe(before.x);
  await wait(200);
  expect(result.current.shownX).toBeUndefined();
  await wait(1000);
  expect(result.current.rise).toBeNull();
  await rerender(leave);
  await rerender(comeBack);
  expect(result.current.rise).toBeNull();
});

test('plays the animation again if the player left before it started, but not if they left later', async () => {
  const { result, rerender } = await open(before);
  await rerender(comeBack);
  await wait(100);
  await rerender(leave);
  await wait(1000);
  await rerender(comeBack);
  expect(result.current.shownX).toBe(before.x);
  await wait(250);
  await rerender(leave);
  await rerender(comeBack);
  expect(result.current.rise).toBeNull();
});

test('shows no animation to the next player who signs in', async () => {
  const { unmount } = await open(before);
  await unmount();
  await act(async () => useSession.getState().setSession('other', 'account'));
  const { result } = await open(after);
  expect(result.current.rise).toBeNull();
});
