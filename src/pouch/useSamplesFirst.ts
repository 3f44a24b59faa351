import { useEffect, useRef } from 'react';
import type { FlatList, LayoutChangeEvent } from 'react-native';
import type { PouchStudyItem } from '@/study/studyOrder';

/**
 * Scrolls to the samples if the player came to give one. On small phones the stones would fill the
 * screen.
 */
export function useSamplesFirst(wanted: boolean, isRead: boolean) {
  const list = useRef<FlatList<PouchStudyItem>>(null);
  const place = useRef(0);
  const isDue = useRef(wanted);
  const show = () => list.current?.scrollToOffset({ offset: place.current, animated: false });

  // The list is long enough to scroll only after the samples have loaded.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only once
  useEffect(() => {
    if (!isRead || !isDue.current) return;
    show();
    const timer = setTimeout(() => {
      isDue.current = false;
    }, settlesMs);
    return () => clearTimeout(timer);
  }, [isRead]);

  return {
    list,
    /** Attach to the content above the samples. */
    onAbove: ({ nativeEvent }: LayoutChangeEvent) => {
      place.current = nativeEvent.layout.height;
      if (isDue.current) show();
    },
  };
}

/** Texts that measure themselves may still change the position. */
const settlesMs = 500;
