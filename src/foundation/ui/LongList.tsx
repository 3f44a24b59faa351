import {
  type ComponentRef,
  memo,
  type ReactElement,
  type ReactNode,
  type Ref,
  type RefObject,
  useEffect,
  useRef,
  useState,
} from 'react';
import { type ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { nextDrawnRows, type RowPlace, type RowRange, type RowView } from '../rowWindow';
import { FadingScroll } from './FadingScroll';

type RowsProps<Item> = {
  items: readonly Item[];
  keyOf: (item: Item) => string;
  /** Offsets of the rows below the header, from top to bottom. */
  places: readonly RowPlace[];
  /** Rows re-render only if this function or their item changes, so pass a stable function. */
  drawRow: (item: Item, index: number) => ReactElement;
  /** Number of rows in the first render. */
  first: number;
  /** Called with the items that will be rendered next, to prefetch their data. */
  onNear?: (next: readonly Item[]) => void;
};

type Props<Item> = RowsProps<Item> &
  Omit<ScrollViewProps, 'children'> & {
    head?: ReactNode;
    foot?: ReactNode;
    /** Shown if there are no items. */
    empty?: ReactNode;
    ref?: Ref<ComponentRef<typeof ScrollView>>;
  };

/**
 * A list for hundreds of rows of known height. Renders only the rows around the viewport, and adds
 * a few per frame while scrolling. `FlatList` would go through all its rows on each update.
 */
export function LongList<Item>(props: Props<Item>) {
  const { items, keyOf, places, drawRow, first, onNear, head, foot, empty, ...rest } = props;
  const { onScroll, onLayout } = props;
  const view = useRef<RowView>({ top: 0, height: 0 });
  const follow = useRef(() => {});
  return (
    <FadingScroll
      {...rest}
      scrollEventThrottle={1}
      onScroll={(event) => {
        onScroll?.(event);
        view.current.top = event.nativeEvent.contentOffset.y;
        follow.current();
      }}
      onLayout={(event) => {
        onLayout?.(event);
        view.current.height = event.nativeEvent.layout.height;
        follow.current();
      }}
    >
      {head}
      {items.length > 0 ? (
        <Rows {...{ items, keyOf, places, drawRow, first, onNear, view, follow }} />
      ) : (
        empty
      )}
      {foot}
    </FadingScroll>
  );
}

const nearRows = 12;

type FollowingProps<Item> = RowsProps<Item> & {
  view: RefObject<RowView>;
  /** Called after scrolling or a change of size. */
  follow: RefObject<() => void>;
};

function Rows<Item>(props: FollowingProps<Item>) {
  const { items, keyOf, places, drawRow, first, onNear, view, follow } = props;
  const [drawn, setDrawn] = useState<RowRange>({ from: 0, to: first });
  const top = useRef(0);
  const lastScrolled = useRef(0);

  // Runs again after each change of the range, until no row is missing.
  useEffect(() => {
    let frame = 0;
    const drawMore = () => {
      frame ||= requestAnimationFrame(() => {
        frame = 0;
        const { top: scrolled, height } = view.current;
        const moved = scrolled - lastScrolled.current;
        lastScrolled.current = scrolled;
        // A quick fling moves about as far again before these rows appear.
        const soon = Math.abs(moved) > height / 4 ? Math.max(0, scrolled + moved) : scrolled;
        const next = nextDrawnRows(places, drawn, { top: soon - top.current, height });
        if (next !== drawn) setDrawn(next);
        // The list may have stopped here instead.
        else if (soon !== scrolled) drawMore();
      });
    };
    follow.current = drawMore;
    drawMore();
    return () => cancelAnimationFrame(frame);
  }, [places, drawn, view, follow]);

  useEffect(() => onNear?.(items.slice(drawn.to, drawn.to + nearRows)), [onNear, items, drawn]);

  const last = places.at(-1);
  return (
    <View
      style={{ height: last && last.top + last.height }}
      onLayout={({ nativeEvent }) => {
        top.current = nativeEvent.layout.y;
      }}
    >
      {items.slice(drawn.from, drawn.to).map((item, place) => {
        const index = drawn.from + place;
        const { top, left } = places[index] ?? {};
        return <Row key={keyOf(item)} {...{ item, index, drawRow, top, left }} />;
      })}
    </View>
  );
}

type RowProps<Item> = Pick<RowsProps<Item>, 'drawRow'> &
  Partial<RowPlace> & { item: Item; index: number };

const Row = memo(function Row<Item>({ item, index, drawRow, top, left }: RowProps<Item>) {
  return (
    <View style={left === undefined ? [styles.wide, { top }] : [styles.narrow, { top, left }]}>
      {drawRow(item, index)}
    </View>
  );
}) as <Item>(props: RowProps<Item>) => ReactElement;

const styles = StyleSheet.create({
  wide: { position: 'absolute', left: 0, right: 0 },
  narrow: { position: 'absolute' },
});
