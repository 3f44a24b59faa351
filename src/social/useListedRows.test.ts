import { act, renderHook } from '@testing-library/react-native';
import { useListedRows } from './useListedRows';

test.each(['before', 'after'])(
  'removes a row after a failed request if the list no longer contains it, refetched %s the failure',
  async (order) => {
    const [both, one] = [[{ id: 'a' }, { id: 'b' }], [{ id: 'b' }]];
    const { result, rerender } = await renderHook(useListedRows<{ id: string }>, {
      initialProps: both,
    });
    const ids = () => result.current.rows.map(({ id }) => id);
    await act(() => result.current.ask(['a']));
    if (order === 'before') await rerender(one);
    expect(ids()).toEqual(['a', 'b']);
    await act(() => result.current.leaveAlone());
    if (order === 'after') await rerender(one);
    expect(ids()).toEqual(['b']);
  },
);
