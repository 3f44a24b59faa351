import { Animated, StyleSheet } from 'react-native';
import { colors } from '@/tokens/palette';
import { sceneTint } from '../sceneTint';

type Props = {
  height: number;
  /** Background colour to fade into. */
  ground?: string;
  /** Offset from the top. It makes this the upper edge. */
  top?: number;
  /** Fraction of the height that is shown. */
  share?: Animated.Value;
};

/**
 * A gradient at the edge of a scroll view, where the content would otherwise end in a hard line.
 */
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
