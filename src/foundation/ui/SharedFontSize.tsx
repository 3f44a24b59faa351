import {
  Children,
  createContext,
  type ReactNode,
  use,
  useCallback,
  useId,
  useLayoutEffect,
  useMemo,
  useState,
} from 'react';

/** `full` is the normal font size, `size` the one that fits. */
type Fitted = { full: number; size: number };
type Letters = {
  smallest: (full: number) => number;
  onFitted: (id: string, fitted: Fitted | null) => void;
};
const Group = createContext<Letters | null>(null);

/**
 * Gives neighbouring texts with the same full size the smallest size that one of them needs. If a
 * component has all texts itself, even those not rendered yet, use `useFitting` instead.
 */
export function SharedFontSize({ children }: { children: ReactNode }) {
  const [fitted, setFitted] = useState<ReadonlyMap<string, Fitted>>(new Map());
  const onFitted = useCallback<Letters['onFitted']>((id, one) => {
    setFitted((before) => {
      // Update the state only if a text has to shrink, since that re-renders the others.
      const shrinks = one !== null && one.size < one.full;
      if (!shrinks && !before.has(id)) return before;
      const now = new Map(before);
      if (!shrinks) now.delete(id);
      else now.set(id, one);
      return now;
    });
  }, []);
  const letters = useMemo(() => {
    const sizesOf = (full: number) =>
      Array.from(fitted.values(), (one) => (one.full === full ? one.size : full));
    return { smallest: (full: number) => Math.min(full, ...sizesOf(full)), onFitted };
  }, [fitted, onFitted]);
  return <Group value={letters}>{children}</Group>;
}

/**
 * Returns the font size for a text that fits its own slot at `size`. Pass null until that is known.
 */
export function useSharedFontSize(full: number, size: number | null): number {
  const id = useId();
  const group = use(Group);
  const onFitted = group?.onFitted;
  useLayoutEffect(() => {
    if (size === null) return;
    onFitted?.(id, { full, size });
    return () => onFitted?.(id, null);
  }, [id, full, size, onFitted]);
  return Math.min(size ?? full, group?.smallest(full) ?? full);
}

type RowsProps = { columns: number; children: ReactNode };

/** A `SharedFontSize` for each row of a grid with `columns` columns. */
export const SharedFontSizeInRows = ({ columns, children }: RowsProps) => {
  const cells = Children.toArray(children);
  return Array.from({ length: Math.ceil(cells.length / columns) }, (_, row) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: rows are identified by position
    <SharedFontSize key={row}>{cells.slice(row * columns, (row + 1) * columns)}</SharedFontSize>
  ));
};
