import { type ComponentProps, useRef, useState } from 'react';
import { Animated, ScrollView, StyleSheet, View } from 'react-native';
import { space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { sceneTint } from '../sceneTint';
import { useFadeOn } from './useFadeOn';

/** So little below the edge is only the content's own margin. */
const marginPx = space.lg;

/** A scroll over the screen's ground. While there is more below, it sinks into the ground at its lower edge. */
export function FadingScroll(props: Omit<ComponentProps<typeof ScrollView>, 'onScroll'>) {
  const sizes = useRef({ view: 0, content: 0, offset: 0 });
  const [more, setMore] = useState(false);
  const note = (change: Partial<typeof sizes.current>) => {
    Object.assign(sizes.current, change);
    const { view, content, offset } = sizes.current;
    setMore(view > 0 && content - offset - view > marginPx);
  };
  return (
    <View style={styles.frame}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        {...props}
        scrollEventThrottle={100}
        onLayout={({ nativeEvent }) => note({ view: nativeEvent.layout.height })}
        onContentSizeChange={(_, content) => note({ content })}
        onScroll={({ nativeEvent }) => note({ offset: nativeEvent.contentOffset.y })}
      />
      <Animated.View style={[styles.edge, { opacity: useFadeOn(more) }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  edge: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 2 * space.xxl,
    pointerEvents: 'none',
    backgroundImage: `linear-gradient(to bottom, ${sceneTint(colors.bg, 0)}, ${colors.bg})`,
  },
});
