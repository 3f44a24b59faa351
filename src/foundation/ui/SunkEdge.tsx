import { Animated, StyleSheet } from 'react-native';
import { colors } from '@/tokens/palette';
import { sceneTint } from '../sceneTint';

type Props = {
  height: number;
  /** The colour of what lies beneath. */
  ground?: string;
  /** For the upper edge: how far it lies below the top. */
  top?: number;
  /** How much of the height it takes. */
  share?: Animated.Value;
};

/** Lets what scrolls out of view sink into its ground at an edge, where it would end in a hard line. */
export function SunkEdge({ height, ground = colors.bg, top, share }: Props) {
  const side = top === undefined ? 'bottom' : 'top';
  return (
    <Animated.View
      style={[
        styles.edge,
        {
          [side]: top ?? 0,
          height,
          backgroundImage: `linear-gradient(to ${side}, ${sceneTint(ground, 0)}, ${ground})`,
        },
        share && { transformOrigin: side, transform: [{ scaleY: share }] },
      ]}
    />
  );
}

const styles = StyleSheet.create({
  edge: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' },
});
