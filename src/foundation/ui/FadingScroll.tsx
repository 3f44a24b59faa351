import { type ComponentProps, useRef, useState } from 'react';
import {
  Animated,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { colors } from '@/tokens/palette';
import { SunkEdge } from './SunkEdge';
import { edgePx, marginPx } from './scrollEdge';

type Props = ComponentProps<typeof ScrollView> & {
  /** The colour that it lies on. */
  ground?: string;
  /** How much of its upper end lies beneath the system's bar. */
  barPx?: number;
  /** How much at its head leaves by itself: the upper edge begins to sink below that. */
  headPx?: () => number;
  /** Without it the scroll fills its place. */
  frameStyle?: StyleProp<ViewStyle>;
};

const none = () => 0;

/** A scroll that sinks into its ground at each end while there is more beyond it. */
export function FadingScroll(props: Props) {
  const { ground, barPx = 0, headPx = none, frameStyle = styles.frame, ...rest } = props;
  const sizes = useRef({ view: 0, content: 0, offset: 0 });
  const top = useEdge();
  const bottom = useEdge();
  const note = (change: Partial<typeof sizes.current>) => {
    Object.assign(sizes.current, change);
    const { view, content, offset } = sizes.current;
    top.hide(offset - headPx());
    bottom.hide(view > 0 ? content - offset - view - marginPx : 0);
  };
  return (
    <View style={frameStyle}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        {...rest}
        onLayout={(event) => {
          note({ view: event.nativeEvent.layout.height });
          props.onLayout?.(event);
        }}
        onContentSizeChange={(width, content) => {
          note({ content });
          props.onContentSizeChange?.(width, content);
        }}
        onScroll={(event) => {
          note({ offset: event.nativeEvent.contentOffset.y });
          props.onScroll?.(event);
        }}
      />
      {barPx > 0 && (
        <Animated.View
          style={[
            styles.bar,
            { height: barPx, backgroundColor: ground ?? colors.bg, opacity: top.begun },
          ]}
        />
      )}
      <SunkEdge top={barPx} height={edgePx} ground={ground} share={top.share} />
      <SunkEdge height={edgePx} ground={ground} share={bottom.share} />
    </View>
  );
}

/** How much of an edge there is. It never covers more than half of what it hints at. */
function useEdge() {
  const [share] = useState(() => new Animated.Value(0));
  // At rest, a glow may reach under the system's bar.
  const [begun] = useState(() =>
    share.interpolate({ inputRange: [0, 0.1], outputRange: [0, 1], extrapolate: 'clamp' }),
  );
  const latest = useRef(0);
  const hide = (px: number) => {
    const next = Math.min(1, Math.max(0, px) / 2 / edgePx);
    if (next !== latest.current) share.setValue(next);
    latest.current = next;
  };
  return { hide, share, begun };
}

/** For a list: its `renderScrollComponent`. */
export const fadingScroll = (props: ComponentProps<typeof ScrollView>) => (
  <FadingScroll {...props} />
);

const styles = StyleSheet.create({
  frame: { flex: 1 },
  bar: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none' },
});
