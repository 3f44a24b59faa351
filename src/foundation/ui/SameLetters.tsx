import {
  type ComponentProps,
  createContext,
  type ReactNode,
  use,
  useCallback,
  useEffect,
  useId,
  useState,
} from 'react';
import { FitText } from './FitText';

type Letters = { smallest: number; onFitted: (id: string, size: number | null) => void };
const Group = createContext<Letters | null>(null);

/** Around labels side by side: where one has to shrink, the others follow it. */
export function SameLetters({ children }: { children: ReactNode }) {
  const [sizes, setSizes] = useState<ReadonlyMap<string, number>>(new Map());
  const onFitted = useCallback((id: string, size: number | null) => {
    setSizes((before) => {
      const now = new Map(before);
      if (size === null) now.delete(id);
      else now.set(id, size);
      return now;
    });
  }, []);
  const smallest = Math.min(...sizes.values());
  return <Group value={{ smallest, onFitted }}>{children}</Group>;
}

/** The letter size for a label that fits its own key at `size`; null while that is not known. */
export function useSameLetters(size: number | null): number {
  const id = useId();
  const group = use(Group);
  const onFitted = group?.onFitted;
  useEffect(() => {
    if (size === null) return;
    onFitted?.(id, size);
    return () => onFitted?.(id, null);
  }, [id, size, onFitted]);
  return Math.min(size ?? Number.POSITIVE_INFINITY, group?.smallest ?? Number.POSITIVE_INFINITY);
}

/** A `FitText` among others. */
export function SameLettersText(
  props: Omit<ComponentProps<typeof FitText>, 'onFitted' | 'largest'>,
) {
  const [fitted, setFitted] = useState<number | null>(null);
  return <FitText {...props} onFitted={setFitted} largest={useSameLetters(fitted)} />;
}
