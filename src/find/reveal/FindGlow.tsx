import { memo, useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import Svg, { Circle, Defs, RadialGradient, Stop } from 'react-native-svg';
import { useSvgId } from '@/cards/poster/useSvgId';
import { animateTo, easeInOut, fadeTo, jumpTo, play } from '@/foundation/ui/motion';
import type { RevealGlow } from '@/reveal/revealPlan';
import type { RevealState } from '@/reveal/revealState';
import { reveal } from '@/tokens/reveal';

type Props = {
  width: number;
  height: number;
  /** The poster's tier, 1 to 5. */
  tier: number;
  eraInk: string;
  glow: RevealGlow;
  state: RevealState;
  reduceMotion: boolean;
};

const { findGlow, reduceMotionFadeMs } = reveal;

export const FindGlow = memo(function FindGlow(props: Props) {
  const { width, height, tier, eraInk, glow, state, reduceMotion } = props;
  const id = useSvgId();
  const rest = glow.kind === 'shiny' ? glow.settleTo : 1;
  const [value] = useState(() => new Animated.Value(state === 'still' ? rest : 0));

  useEffect(() => {
    if (state === 'still') return;
    const played = reduceMotion
      ? fadeTo(value, rest, reduceMotionFadeMs)
      : glowAnimation(value, glow);
    return play(state === 'finished' ? jumpTo(value, rest) : played);
  }, [state, reduceMotion, value, glow, rest]);

  const side = width * findGlow.sizeRatio;
  const ink = findGlow.ink[tier - 1] ?? eraInk;
  const centre = glow.kind === 'shiny' ? 1 : findGlow.opacity[tier - 1];
  return (
    <Animated.View
      style={[
        styles.layer,
        {
          opacity: value,
          width: side,
          height: side,
          left: (width - side) / 2,
          top: (height - side) / 2 - findGlow.liftRatio * width,
        },
      ]}
    >
      <Svg width={side} height={side}>
        <Defs>
          <RadialGradient id={id} cx="50%" cy="50%" r="50%">
            <Stop offset={0} stopColor={ink} stopOpacity={centre} />
            <Stop offset={1} stopColor={ink} stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Circle cx={side / 2} cy={side / 2} r={side / 2} fill={`url(#${id})`} />
      </Svg>
    </Animated.View>
  );
});

function glowAnimation(value: Animated.Value, glow: RevealGlow) {
  const { startMs, inMs } = glow;
  if (glow.kind === 'plain') return animateTo(value, { delay: startMs, dur: inMs });
  const { peak, holdMs, settleMs, settleTo } = glow;
  return Animated.sequence([
    animateTo(value, { delay: startMs, dur: inMs }, { toValue: peak }),
    animateTo(value, { delay: holdMs, dur: settleMs }, { toValue: settleTo, easing: easeInOut }),
  ]);
}

const styles = StyleSheet.create({ layer: { position: 'absolute', pointerEvents: 'none' } });
