import { type ReactElement, useLayoutEffect, useRef } from 'react';
import {
  FlatList,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  StyleSheet,
  View,
} from 'react-native';

type Props<Spare> = {
  spares: readonly Spare[];
  index: number;
  width: number;
  height: number;
  /** Scrolling is disabled. */
  locked: boolean;
  onChoose: (index: number) => void;
  children: (spare: Spare) => ReactElement;
};

/** Spares of one creature side by side, one per page. */
export const SparePager = <Spare extends { sampleId: string }>(props: Props<Spare>) => (
  // When the window's width changes, phones keep the offset, which would then be between two pages.
  <Pages key={props.width} {...props} />
);

function Pages<Spare extends { sampleId: string }>(props: Props<Spare>) {
  const { spares, index, width, height, locked, onChoose, children } = props;
  const list = useRef<FlatList<Spare>>(null);
  const at = useRef(index * width);
  /** Target of an automatic scroll: pages passed on the way are not the player's choice. */
  const aim = useRef<number | null>(null);

  // If earlier spares were removed, the current one has a new offset.
  useLayoutEffect(() => {
    const offset = index * width;
    if (Math.round(at.current / width) === index) return;
    aim.current = offset;
    list.current?.scrollToOffset({ offset, animated: false });
  }, [index, width]);

  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    // Browsers report the end of a scroll 100 ms later, with offset 0 if the list was unmounted.
    if (!list.current) return;
    const { x } = nativeEvent.contentOffset;
    at.current = x;
    if (aim.current !== null && Math.abs(x - aim.current) > 1) return;
    aim.current = null;
    // Select the page that is mostly visible, even before scrolling ends: a press refers to it.
    const page = Math.round(x / width);
    if (page !== index) onChoose(page);
  };

  return (
    <FlatList
      ref={list}
      data={spares}
      extraData={children}
      renderItem={({ item }) => <View style={[styles.page, { width }]}>{children(item)}</View>}
      keyExtractor={({ sampleId }) => sampleId}
      getItemLayout={(_, page) => ({ length: width, offset: width * page, index: page })}
      initialScrollIndex={index}
      initialNumToRender={1}
      maxToRenderPerBatch={2}
      windowSize={3}
      horizontal
      pagingEnabled
      bounces={false}
      scrollEnabled={!locked}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={follow}
      onScrollBeginDrag={() => {
        aim.current = null;
      }}
      style={{ width, height, flexGrow: 0 }}
    />
  );
}

// A card's glow must not reach the next page.
const styles = StyleSheet.create({ page: { overflow: 'hidden' } });
