import { useLocalSearchParams } from 'expo-router';
import { useEffect, useMemo, useRef, useState } from 'react';
import type {
  FlatList,
  LayoutChangeEvent,
  NativeScrollEvent,
  NativeSyntheticEvent,
} from 'react-native';
import { isMotionReduced } from '@/foundation/reduceMotion';
import { useDeadDragDiag } from '@/foundation/touchDiag';
import { afterMount } from '@/foundation/ui/afterMount';
import { type RowOffset, scrollToRow } from './badgeGridLayout';
import { type BadgeGridRow, rowIndexOf } from './badgeLists';

/**
 * Scrolls to the badge in the URL parameters. `visit` changes with each press, so that repeated
 * links scroll again.
 */
export function useBadgeInView(
  rows: readonly BadgeGridRow[],
  places: readonly RowOffset[],
  scale: number,
) {
  const { badge, visit } = useLocalSearchParams<{ badge?: string; visit?: string }>();
  const list = useRef<FlatList<BadgeGridRow>>(null);
  const offset = useRef(0);
  const [height, setHeight] = useState(0);
  const diag = useDeadDragDiag('badges');

  const wanted = badge ? `${badge} ${visit}` : null;
  const brought = useRef<string | null>(null);
  useEffect(() => {
    if (!badge || wanted === brought.current || height === 0 || rows.length === 0) return;
    brought.current = wanted;
    const place = places[rowIndexOf(rows, badge)];
    const top = place && scrollToRow(place, { offset: offset.current, height }, scale);
    if (top == null) return;
    afterMount(() => list.current?.scrollToOffset({ offset: top, animated: !isMotionReduced() }));
  }, [badge, wanted, height, rows, places, scale]);

  const handlers = useMemo(
    () => ({
      ...diag,
      onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => {
        offset.current = event.nativeEvent.contentOffset.y;
        diag.onScroll(event);
      },
      onLayout: (event: LayoutChangeEvent) => {
        setHeight(event.nativeEvent.layout.height);
        diag.onLayout(event);
      },
    }),
    [diag],
  );
  return { list, handlers };
}
