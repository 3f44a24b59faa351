import { useCallback, useState } from 'react';
import type { Friend } from '@/contract/gifts';
import { mergeFriendRows } from './friendTiles';

type Rows = {
  /** The latest list from the server. */
  of: readonly Friend[];
  shown: readonly Friend[];
  leaving: ReadonlySet<string>;
};

/** The friends to show. A removed friend fades out in place before the rows below close up. */
export function useFriendRows(friends: readonly Friend[]) {
  const [rows, setRows] = useState<Rows>({ of: friends, shown: friends, leaving: new Set() });
  if (friends !== rows.of) {
    const gone = rows.shown.filter(({ id }) => !friends.some((friend) => friend.id === id));
    const leaving = new Set(gone.map(({ id }) => id));
    setRows({ of: friends, shown: mergeFriendRows(rows.shown, friends, leaving), leaving });
  }
  const drop = useCallback(
    (friendId: string) =>
      setRows((now) => ({
        ...now,
        shown: now.shown.filter(({ id }) => id !== friendId || !now.leaving.has(id)),
        leaving: new Set([...now.leaving].filter((id) => id !== friendId)),
      })),
    [],
  );
  return { shown: rows.shown, leaving: rows.leaving, drop };
}
