import {
  type ComponentProps,
  type ComponentRef,
  useEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { Animated, type HostInstance, type ScrollView, StyleSheet, View } from 'react-native';
import { clearOfEdge, FadingScroll } from './FadingScroll';
import { runTo } from './motion';
import { ScrolledContext, type ShowInScroll, ShowInScrollContext } from './showInScroll';

/**
 * A `FadingScroll` for what is told in turns: on a small screen it comes to whatever has its turn. A touch
 * ends that, and once the player has scrolled, it stays where they have put it.
 */
export function TellingScroll({ children, ...props }: ComponentProps<typeof FadingScroll>) {
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  const start = useRef<HostInstance>(null);
  const sizes = useRef({ view: 0, content: 0 });
  const offset = useRef(0);
  const [scrolled] = useState(() => new Animated.Value(0));
  const isTouched = useRef(false);
  const scrolledByHand = useRef(false);
  const [glide] = useState(() =>
    glideBy((y) => {
      offset.current = y;
      scroll.current?.scrollTo({ y, animated: false });
    }),
  );
  useEffect(() => glide.stop, [glide]);

  const show = useMemo<ShowInScroll>(
    () => async (view, ms) => {
      // Measured together: both move with the content.
      const [top, place] = await Promise.all([placeOf(start.current), placeOf(view)]);
      const { view: seen, content } = sizes.current;
      if (!top || !place || scrolledByHand.current || seen === 0) return;
      const y = place.y - top.y;
      const bottom = y + place.height;
      const wanted = bottom + clearOfEdge(content - bottom) - seen;
      const target = Math.min(wanted, y, content - seen);
      if (target > offset.current) glide.run(offset.current, target, ms);
    },
    [glide],
  );

  return (
    <FadingScroll
      {...props}
      ref={scroll}
      onLayout={(event) => {
        sizes.current.view = event.nativeEvent.layout.height;
        props.onLayout?.(event);
      }}
      onContentSizeChange={(width, height) => {
        sizes.current.content = height;
        props.onContentSizeChange?.(width, height);
      }}
      onScroll={(event) => {
        const { y } = event.nativeEvent.contentOffset;
        if (isTouched.current && Math.abs(y - offset.current) > 1) scrolledByHand.current = true;
        offset.current = y;
        scrolled.setValue(y);
        props.onScroll?.(event);
      }}
      onTouchStart={(event) => {
        isTouched.current = true;
        glide.stop();
        props.onTouchStart?.(event);
      }}
      onTouchEnd={(event) => {
        isTouched.current = false;
        props.onTouchEnd?.(event);
      }}
      onTouchCancel={(event) => {
        // A phone takes a touch that scrolls from all who watch it.
        isTouched.current = false;
        scrolledByHand.current = true;
        props.onTouchCancel?.(event);
      }}
    >
      <View ref={start} collapsable={false} style={styles.start} />
      <ScrolledContext value={scrolled}>
        <ShowInScrollContext value={show}>{children}</ShowInScrollContext>
      </ScrolledContext>
    </FadingScroll>
  );
}

const placeOf = (view: HostInstance | null) =>
  new Promise<{ y: number; height: number } | null>((resolve) => {
    if (view) view.measureInWindow((_x, y, _width, height) => resolve({ y, height }));
    else resolve(null);
  });

/** One move at a time, each on from where the last one was. */
function glideBy(moveTo: (y: number) => void) {
  const value = new Animated.Value(0);
  value.addListener(({ value: y }) => moveTo(y));
  let aim = 0;
  return {
    run: (from: number, to: number, ms: number) => {
      if (to <= aim) return;
      aim = to;
      value.setValue(from);
      runTo(value, { delay: 0, dur: ms }, { toValue: to, native: false }).start(() => {
        if (aim === to) aim = 0;
      });
    },
    stop: () => value.stopAnimation(),
  };
}

const styles = StyleSheet.create({ start: { position: 'absolute', top: 0, left: 0 } });
