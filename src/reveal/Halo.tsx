import { Animated, StyleSheet } from 'react-native';
import Svg, { Circle, Defs, RadialGradient, Stop } from 'react-native-svg';
import { useSvgId } from '@/cards/poster/useSvgId';
import { reveal } from '@/tokens/reveal';
import type { RevealState } from './revealState';
import { useFadeAt } from './useFadeAt';

type Props = {
  /** Centre and width of what the light is behind. */
  cx: number;
  cy: number;
  width: number;
  ink: string;
  state: RevealState;
};

const { halo } = reveal;
/** Opacity at the edge of the light's disc, and halfway out. */
const fading = { edge: 0.85, halfway: 0.3 };

/** The light behind an important find. */
export function Halo({ cx, cy, width, ink, state }: Props) {
  const id = useSvgId();
  const opacity = useFadeAt(state, halo.startMs, halo.inMs);
  const disc = (width * halo.sizeRatio) / 2;
  const reach = disc + halo.spread + halo.blur;
  const edge = disc / reach;
  return (
    <Animated.View
      style={[
        styles.halo,
        { left: cx - reach, top: cy - reach, opacity: Animated.multiply(opacity, halo.opacity) },
      ]}
    >
      <Svg width={2 * reach} height={2 * reach}>
        <Defs>
          <RadialGradient id={id} cx="50%" cy="50%" r="50%">
            <Stop offset={0} stopColor={ink} stopOpacity={1} />
            <Stop offset={edge} stopColor={ink} stopOpacity={fading.edge} />
            <Stop offset={(1 + edge) / 2} stopColor={ink} stopOpacity={fading.halfway} />
            <Stop offset={1} stopColor={ink} stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Circle cx={reach} cy={reach} r={reach} fill={`url(#${id})`} />
      </Svg>
    </Animated.View>
  );
}

const styles = StyleSheet.create({ halo: { position: 'absolute', pointerEvents: 'none' } });
