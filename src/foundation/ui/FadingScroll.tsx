import { type ComponentProps, useRef, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { space } from '@/tokens/layout';
import { SunkEdge } from './SunkEdge';
import { useFadeOn } from './useFadeOn';

/** So little below the edge is only the content's own margin. */
const marginPx = space.lg;

type Props = ComponentProps<typeof ScrollView> & {
  /** The colour that it lies on. */
  ground?: string;
  /** Without it the scroll fills its place. */
  frameStyle?: StyleProp<ViewStyle>;
};

/** A scroll that sinks into its ground at the lower edge while there is more below. */
export function FadingScroll({ ground, frameStyle = styles.frame, ...props }: Props) {
  const sizes = useRef({ view: 0, content: 0, offset: 0 });
  const [more, setMore] = useState(false);
  const note = (change: Partial<typeof sizes.current>) => {
    Object.assign(sizes.current, change);
    const { view, content, offset } = sizes.current;
    setMore(view > 0 && content - offset - view > marginPx);
  };
  return (
    <View style={frameStyle}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={100}
        {...props}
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
      <SunkEdge height={space.xxxl} ground={ground} opacity={useFadeOn(more)} />
    </View>
  );
}

/** For a list: its `renderScrollComponent`. */
export const fadingScroll = (props: ComponentProps<typeof ScrollView>) => (
  <FadingScroll {...props} />
);

const styles = StyleSheet.create({
  frame: { flex: 1 },
});
