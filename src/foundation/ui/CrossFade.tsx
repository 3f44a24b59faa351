import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { duration } from '@/tokens/layout';
import { fadeTo, play } from './motion';

type Props<Content> = {
  content: Content;
  /** Returns false for new content that has to appear at once. */
  fades?: (before: Content, now: Content) => boolean;
  ms?: number;
  /** The new content also moves up by this many pixels, and the previous one out of its way. */
  rise?: number;
  style?: StyleProp<ViewStyle>;
  children: (content: Content, leaving: boolean) => ReactNode;
};

type Faces<Content> = {
  shown: Content;
  change: { prev: Content; opacity: Animated.Value; count: number } | null;
  count: number;
};

/** Fades from the previous content to the new one. */
export function CrossFade<Content>(props: Props<Content>) {
  const { content, fades = always, ms = duration.base, rise = 0, style, children } = props;
  const [faces, setFaces] = useState<Faces<Content>>({ shown: content, change: null, count: 0 });
  if (content !== faces.shown) {
    const count = faces.count + 1;
    setFaces(
      fades(faces.shown, content)
        ? {
            shown: content,
            change: { prev: faces.shown, opacity: new Animated.Value(0), count },
            count,
          }
        : { ...faces, shown: content },
    );
  }
  const { shown, change, count } = faces;
  // On phones, a child that grows would stretch a slot without a height over the whole screen.
  const { height, position } = StyleSheet.flatten(style) ?? {};
  const isFixed = height !== undefined || position === 'absolute';

  useEffect(() => {
    if (!change) return;
    const run = fadeTo(change.opacity, 1, ms);
    return play(run, () =>
      setFaces((now) => (now.change === change ? { ...now, change: null } : now)),
    );
  }, [change, ms]);

  const moving = (...outputRange: [number, number]) =>
    change &&
    rise > 0 && {
      transform: [{ translateY: change.opacity.interpolate({ inputRange: [0, 1], outputRange }) }],
    };
  // The keys remount new content, so that its counters do not count up from the previous value, and
  // keep the previous content mounted, so that its image does not load again.
  return (
    <View style={style}>
      {[
        <Animated.View
          key={count}
          style={[isFixed && styles.filling, { opacity: change?.opacity ?? 1 }, moving(rise, 0)]}
        >
          {children(shown, false)}
        </Animated.View>,
        change && (
          <Animated.View
            key={count - 1}
            aria-hidden
            style={[
              styles.leaving,
              { opacity: Animated.subtract(1, change.opacity) },
              moving(0, -rise),
            ]}
          >
            {children(change.prev, true)}
          </Animated.View>
        ),
      ]}
    </View>
  );
}

const always = () => true;

const styles = StyleSheet.create({
  filling: { flexGrow: 1 },
  leaving: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
