import { type ComponentProps, type ComponentRef, useRef, useState } from 'react';
import { Animated, type HostInstance, type ScrollView, StyleSheet, View } from 'react-native';
import { AutoScrollContext, ScrolledContext } from './autoScrollContext';
import { FadingScroll } from './FadingScroll';
import { useAutoScrollPosition } from './useAutoScrollPosition';

/**
 * A `FadingScroll` that scrolls to each part as it is revealed, and back from parts that only had
 * to be read. A touch interrupts it; once the player has scrolled, it stops for good.
 */
export function AutoScrollView({ children, ...props }: ComponentProps<typeof FadingScroll>) {
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  const start = useRef<HostInstance>(null);
  const [scrolled] = useState(() => new Animated.Value(0));
  const autoScroll = useAutoScrollPosition({
    moveTo: (y) => scroll.current?.scrollTo({ y, animated: false }),
    placeOf: async (view) => {
      // Measure both at the same time, since both move while scrolling.
      const [top, place] = await Promise.all([placeOf(start.current), placeOf(view)]);
      return top && place && { ...place, y: place.y - top.y };
    },
  });
  // A mouse wheel scrolls without touch events.
  const wheel = { onWheel: autoScroll.take };

  return (
    <FadingScroll
      {...props}
      {...wheel}
      headPx={autoScroll.headPx}
      ref={scroll}
      onLayout={(event) => {
        autoScroll.resize({ view: event.nativeEvent.layout.height });
        props.onLayout?.(event);
      }}
      onContentSizeChange={(width, height) => {
        autoScroll.resize({ content: height });
        props.onContentSizeChange?.(width, height);
      }}
      onScroll={(event) => {
        const { y } = event.nativeEvent.contentOffset;
        autoScroll.scrolled(y);
        scrolled.setValue(y);
        props.onScroll?.(event);
      }}
      onTouchStart={(event) => {
        autoScroll.touch();
        props.onTouchStart?.(event);
      }}
      onTouchEnd={(event) => {
        autoScroll.letGo();
        props.onTouchEnd?.(event);
      }}
      onTouchCancel={(event) => {
        // React Native cancels the touch when native scrolling starts.
        autoScroll.take();
        props.onTouchCancel?.(event);
      }}
    >
      <View ref={start} collapsable={false} style={styles.start} />
      <ScrolledContext value={scrolled}>
        <AutoScrollContext value={autoScroll}>{children}</AutoScrollContext>
      </ScrolledContext>
    </FadingScroll>
  );
}

const placeOf = (view: HostInstance | null) =>
  new Promise<{ y: number; height: number } | null>((resolve) => {
    if (view) view.measureInWindow((_x, y, _width, height) => resolve({ y, height }));
    else resolve(null);
  });

const styles = StyleSheet.create({ start: { position: 'absolute', top: 0, left: 0 } });
