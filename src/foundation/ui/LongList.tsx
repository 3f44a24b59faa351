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
import { ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { nextDrawnRows, type RowPlace, type RowRange, type RowView } from '../drawnRows';
import { FadingScroll } from './FadingScroll';

type RowsProps<Item> = {
  items: readonly Item[];
  keyOf: (item: Item) => string;
  /** Where each of them stands below the head, in their order from the top. */
  places: readonly RowPlace[];
  /** A row is drawn again only when this is another function, or its item another object. */
  drawRow: (item: Item, index: number) => ReactElement;
  /** How many are drawn at once when the list opens. */
  first: number;
  /** Hears which rows come next, to fetch what they show. */
  onNear?: (next: readonly Item[]) => void;
};

type Props<Item> = RowsProps<Item> &
  Omit<ScrollViewProps, 'children'> & {
    head?: ReactNode;
    foot?: ReactNode;
    /** Stands in for the rows when there are none. */
    empty?: ReactNode;
    /** Sinks into the ground at its lower edge, as a `FadingScroll`. */
    fades?: boolean;
    ref?: Ref<ComponentRef<typeof ScrollView>>;
  };

/**
 * A list of hundreds of rows whose heights are known. Only those around the view are drawn, and scrolling
 * draws nothing but new ones, a few in a frame: `FlatList` goes through all of them each time.
 */
export function LongList<Item>(props: Props<Item>) {
  const { items, keyOf, places, drawRow, first, onNear, head, foot, empty, fades, ...rest } = props;
  const { onScroll, onLayout } = props;
  const Scroll = fades ? FadingScroll : ScrollView;
  const view = useRef<RowView>({ top: 0, height: 0 });
  const follow = useRef(() => {});
  return (
    <Scroll
      showsVerticalScrollIndicator={false}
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
    </Scroll>
  );
}

const nearRows = 12;

type FollowingProps<Item> = RowsProps<Item> & {
  view: RefObject<RowView>;
  /** Called when the view has moved. */
  follow: RefObject<() => void>;
};

function Rows<Item>(props: FollowingProps<Item>) {
  const { items, keyOf, places, drawRow, first, onNear, view, follow } = props;
  const [drawn, setDrawn] = useState<RowRange>({ from: 0, to: first });
  const top = useRef(0);

  // Whenever some have been drawn it looks for more, until none is missing.
  useEffect(() => {
    let frame = 0;
    const drawMore = () => {
      frame ||= requestAnimationFrame(() => {
        frame = 0;
        const { top: scrolled, height } = view.current;
        const next = nextDrawnRows(places, drawn, { top: scrolled - top.current, height });
        if (next !== drawn) setDrawn(next);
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
