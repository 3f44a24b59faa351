import { useRef } from 'react';
import type { FlatList, LayoutChangeEvent } from 'react-native';
import type { PouchStudyItem } from '@/study/studyOrder';

/** Whoever comes to give a sample sees the samples at once: on small phones the stones would fill the screen. */
export function useSamplesFirst(wanted: boolean, isRead: boolean) {
  const list = useRef<FlatList<PouchStudyItem>>(null);
  const isDue = useRef(wanted);
  return {
    list,
    /** For what stands over the samples. It gets its place once the pouch has been read. */
    onPlace: ({ nativeEvent }: LayoutChangeEvent) => {
      if (!isDue.current) return;
      isDue.current = !isRead;
      list.current?.scrollToOffset({ offset: nativeEvent.layout.y, animated: false });
    },
  };
}
