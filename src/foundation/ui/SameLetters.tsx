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

/** A text that has `full` as its size, and fits at `size`. */
type Fitted = { full: number; size: number };
type Letters = {
  smallest: (full: number) => number;
  onFitted: (id: string, fitted: Fitted | null) => void;
};
const Group = createContext<Letters | null>(null);

/**
 * Around texts side by side that shrink to fit: where one has to, the others of its kind follow. Texts are
 * of one kind when their full size is the same. A component that knows all the words itself, also those that
 * are not drawn yet, fits them together with `useFitting`.
 */
export function SameLetters({ children }: { children: ReactNode }) {
  const [fitted, setFitted] = useState<ReadonlyMap<string, Fitted>>(new Map());
  const onFitted = useCallback<Letters['onFitted']>((id, one) => {
    setFitted((before) => {
      // Only who has to shrink has the others drawn anew.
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

/** The size for a text that fits its own place at `size`; null while that is not known. */
export function useSameLetters(full: number, size: number | null): number {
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

/** The same for each row of a grid that wraps after so many children. */
export const SameLettersInRows = ({ columns, children }: RowsProps) => {
  const cells = Children.toArray(children);
  return Array.from({ length: Math.ceil(cells.length / columns) }, (_, row) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place in the grid
    <SameLetters key={row}>{cells.slice(row * columns, (row + 1) * columns)}</SameLetters>
  ));
};
