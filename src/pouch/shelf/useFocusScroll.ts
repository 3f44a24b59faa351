import { useEffect, useRef } from 'react';
import type { FlatList } from 'react-native';
import { duration } from '@/tokens/layout';

const viewPosition = 0.4;

/** Scrolls once to an item, as soon as the list contains it. */
export function useFocusScroll<Entry>(index: number) {
  const list = useRef<FlatList<Entry>>(null);
  const done = useRef(false);
  const scroll = (to: number) => list.current?.scrollToIndex({ index: to, viewPosition });

  // biome-ignore lint/correctness/useExhaustiveDependencies: scrolls only when the index changes
  useEffect(() => {
    if (index < 0 || done.current) return;
    const timer = setTimeout(() => {
      done.current = true;
      scroll(index);
    }, duration.base);
    return () => clearTimeout(timer);
  }, [index]);

  return {
    ref: list,
    // Rows further down have no layout yet: scroll near the row first, then to it.
    onScrollToIndexFailed: (missed: { index: number; averageItemLength: number }) => {
      list.current?.scrollToOffset({ offset: missed.index * missed.averageItemLength });
      setTimeout(() => scroll(missed.index), duration.base);
    },
  };
}
