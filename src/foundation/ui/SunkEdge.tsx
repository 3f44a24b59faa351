import { Animated, StyleSheet } from 'react-native';
import { colors } from '@/tokens/palette';
import { sceneTint } from '../sceneTint';

type Props = {
  height: number;
  /** The colour of what lies beneath. */
  ground?: string;
  opacity?: Animated.Value;
};

/** Lets what scrolls out of view sink into its ground at the lower edge, where it would end in a hard line. */
export const SunkEdge = ({ height, ground = colors.bg, opacity }: Props) => (
  <Animated.View
    style={[
      styles.edge,
      {
        height,
        opacity,
        backgroundImage: `linear-gradient(to bottom, ${sceneTint(ground, 0)}, ${ground})`,
      },
    ]}
  />
);

const styles = StyleSheet.create({
  edge: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'none' },
});
