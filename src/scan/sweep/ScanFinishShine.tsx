import { memo } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { radius } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import type { CelebrationGeometry } from './Celebration';
import type { ScanShine } from './scanShine';
import { shineTierIndex } from './useFinishShine';

type Props = {
  shine: ScanShine;
  glow: Animated.Value;
  geometry: CelebrationGeometry;
  eraInk: string;
};

const { blur, spread } = reveal.halo;

/** Light from behind the frame, in the colour of the card's finish. */
export const ScanFinishShine = memo(function ScanFinishShine(props: Props) {
  const { shine, glow, geometry, eraInk } = props;
  if (shine.kind === 'none') return null;
  const ink =
    shine.kind === 'glint' ? colors.white : (reveal.findGlow.ink[shineTierIndex(shine)] ?? eraInk);
  const { centerX, frameTop, frameWidth, frameHeight } = geometry;
  return (
    <Animated.View
      aria-hidden
      style={[
        styles.shine,
        {
          left: centerX - frameWidth / 2,
          top: frameTop,
          width: frameWidth,
          height: frameHeight,
          backgroundColor: ink,
          boxShadow: `0px 0px ${blur}px ${spread}px ${ink}`,
          opacity: glow,
        },
      ]}
    />
  );
});

const styles = StyleSheet.create({
  shine: { position: 'absolute', borderRadius: radius.sm, pointerEvents: 'none' },
});
