import { useEffect, useRef } from 'react';
import type { FlatList, LayoutChangeEvent } from 'react-native';
import type { PouchStudyItem } from '@/study/studyOrder';

/** Whoever comes to give a sample sees the samples at once: on small phones the stones would fill the screen. */
export function useSamplesFirst(wanted: boolean, isRead: boolean) {
  const list = useRef<FlatList<PouchStudyItem>>(null);
  const place = useRef(0);
  const isDue = useRef(wanted);
  const show = () => list.current?.scrollToOffset({ offset: place.current, animated: false });

  // The list is long enough for it once the samples are there.
  // biome-ignore lint/correctness/useExhaustiveDependencies: once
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
    /** For what stands over the samples. */
    onAbove: ({ nativeEvent }: LayoutChangeEvent) => {
      place.current = nativeEvent.layout.height;
      if (isDue.current) show();
    },
  };
}

/** Words that measure themselves may still move it. */
const settlesMs = 500;
