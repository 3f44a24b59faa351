import { act, renderHook } from '@testing-library/react-native';
import { mergePendingRows } from './gifts/giftWording';
import { useLeavingRows } from './useLeavingRows';

test('keeps a row while it is being taken back, and lets it fade out if it has left the list', async () => {
  type Row = { id: string };
  const rows = (ids: string) => [...ids].map((id) => ({ id }));
  const idOf = ({ id }: Row) => id;
  const { result, rerender } = await renderHook(
    ({ latest, holds }: { latest: Row[]; holds: boolean }) =>
      useLeavingRows(latest, idOf, mergePendingRows, holds),
    { initialProps: { latest: rows('ab'), holds: true } },
  );
  const state = () => [result.current.shown.map(idOf).join(''), [...result.current.leaving]];
  const latest = rows('cb');
  await rerender({ latest, holds: true });
  expect(state()).toEqual(['ab', []]);
  await rerender({ latest, holds: false });
  expect(state()).toEqual(['abc', ['a']]);
  await act(() => result.current.drop('a'));
  expect(state()).toEqual(['bc', []]);
});
