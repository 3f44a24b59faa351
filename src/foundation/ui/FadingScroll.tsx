import {
  type ComponentProps,
  type ComponentRef,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import {
  Animated,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { colors } from '@/tokens/palette';
import { clamp01 } from '../clamp01';
import { sceneTint } from '../sceneTint';
import { afterMount } from './afterMount';
import { edgePx, marginPx } from './scrollEdge';

type Props = ComponentProps<typeof ScrollView> & {
  /** Background colour behind the scroll view. */
  ground?: string;
  /** How far the scroll view extends below the status bar. */
  barPx?: number;
  /**
   * Height of a header that fades on its own. The upper edge fades only what is scrolled further
   * than that.
   */
  headPx?: () => number;
  /** Without it the scroll view fills its parent. */
  frameStyle?: StyleProp<ViewStyle>;
};

const none = () => 0;

/**
 * A scroll view whose content fades into the background at an edge while there is more to scroll.
 */
export function FadingScroll(props: Props) {
  const { ground, barPx = 0, headPx = none, frameStyle = styles.frame, ref, ...rest } = props;
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  useImperativeHandle(ref, () => scroll.current!, []);
  const sizes = useRef({ view: 0, content: 0, offset: 0 });
  const top = useEdge();
  const bottom = useEdge();
  const note = (change: Partial<typeof sizes.current>) => {
    Object.assign(sizes.current, change);
    const { view, content, offset } = sizes.current;
    top.hide(offset - headPx());
    bottom.hide(view > 0 ? content - offset - view - marginPx : 0);
  };
  /**
   * Android does this only for a visible list. One below another screen would look empty if it has
   * become shorter, for example because the phone was folded.
   */
  const stayWithinContent = () => {
    const { view, content, offset } = sizes.current;
    const end = Math.max(0, content - view);
    // In browsers, a list in a hidden tab has no size. It keeps its position.
    if (view > 0 && content > 0 && offset > end)
      scroll.current?.scrollTo({ y: end, animated: false });
  };
  return (
    <View style={frameStyle}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        {...rest}
        ref={scroll}
        onLayout={(event) => {
          note({ view: event.nativeEvent.layout.height });
          props.onLayout?.(event);
        }}
        onContentSizeChange={(width, content) => {
          note({ content });
          // A visible list may have scrolled elsewhere. Phones report that one or two frames later.
          afterMount(stayWithinContent);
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
      <SunkEdge top={barPx} ground={ground} share={top.share} />
      <SunkEdge ground={ground} share={bottom.share} />
    </View>
  );
}

/** The height of an edge, as a fraction. It covers at most half of the hidden content. */
function useEdge() {
  const [share] = useState(() => new Animated.Value(0));
  // Transparent until the player scrolls, so that a glow can extend below the status bar.
  const [begun] = useState(() =>
    share.interpolate({ inputRange: [0, 0.1], outputRange: [0, 1], extrapolate: 'clamp' }),
  );
  const latest = useRef(0);
  const hide = (px: number) => {
    const next = clamp01(px / 2 / edgePx);
    if (next !== latest.current) share.setValue(next);
    latest.current = next;
  };
  return { hide, share, begun };
}

type ListProps = ComponentProps<typeof ScrollView>;

/**
 * Omits a list's momentum handlers. With them, React Native ignores presses until the end of a
 * fling, which Android never reports if its back gesture interrupts the fling.
 */
const withoutMomentum = ({
  onMomentumScrollBegin: _begin,
  onMomentumScrollEnd: _end,
  ...props
}: ListProps) => props;

/** Use one of these as `renderScrollComponent` of a list with buttons. */
export const renderScroll = (props: ListProps) => <ScrollView {...withoutMomentum(props)} />;
export const renderFadingScroll = (props: ListProps) => (
  <FadingScroll {...withoutMomentum(props)} />
);

type SunkEdgeProps = {
  /** Background colour to fade into. */
  ground?: string;
  /** Distance from the top. If set, the gradient is at the upper edge instead of the lower one. */
  top?: number;
  /** Fraction of the height that is shown. */
  share: Animated.Value;
};

/**
 * A gradient at the edge of a scroll view, where the content would otherwise end in a hard line.
 */
function SunkEdge({ ground = colors.bg, top, share }: SunkEdgeProps) {
  const side = top === undefined ? 'bottom' : 'top';
  return (
    <Animated.View
      style={[
        styles.edge,
        {
          [side]: top ?? 0,
          backgroundImage: `linear-gradient(to ${side}, ${sceneTint(ground, 0)}, ${ground})`,
          transformOrigin: side,
          transform: [{ scaleY: share }],
        },
      ]}
    />
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  bar: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none' },
  edge: { position: 'absolute', left: 0, right: 0, height: edgePx, pointerEvents: 'none' },
});
