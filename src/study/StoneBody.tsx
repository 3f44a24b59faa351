import { memo, type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import type { MaterialIconName } from '@/foundation/ui/iconNames';
import { MaterialIcon } from '@/foundation/ui/MaterialIcon';
import { animateTo, easeInOut, play } from '@/foundation/ui/motion';
import { Press } from '@/foundation/ui/Press';
import { useFadeAt } from '@/reveal/useFadeAt';
import { colors, depth } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { homeCall } from '@/tokens/screens';
import { StoneShade, stoneCorners } from './Pebble';
import { useLiveReveal } from './useCrustRequest';

type Props = {
  width: number;
  height: number;
  paint: string;
  /** Icon of the content, once it is known. */
  glyph?: MaterialIconName | null;
  /** Animates the icon. */
  glyphLive?: boolean;
  /** A light runs across the stone. */
  glint?: boolean;
  /** Covers everything else until the player has removed it. */
  crust?: ReactNode;
  /** Replaces the icon. */
  inside?: ReactNode;
  /** Makes the stone a button. */
  onPress?: () => void;
  a11yLabel: string;
  a11yHint?: string;
};

/** A stone: its rim, its content and its crust. */
export const StoneBody = memo(function StoneBody(props: Props) {
  const { width, height, paint, glyph, glyphLive = false, inside, crust } = props;
  const { onPress, a11yLabel, a11yHint } = props;
  const rim = width * homeCall.stone.rimRatio;
  const shape = [styles.stone, { width, height }, stoneCorners(width)];
  const drawn = (
    <View style={[...shape, styles.surface, { backgroundColor: paint }]}>
      <View style={[styles.inside, { inset: rim }, stoneCorners(width - 2 * rim)]}>
        {inside ??
          (glyph && (
            <StoneGlyph name={glyph} size={width * homeCall.stone.glyphRatio} live={glyphLive} />
          ))}
      </View>
      {props.glint && <StoneGlint width={width} height={height} />}
      {crust}
      <StoneShade />
    </View>
  );
  return (
    <View style={[...shape, styles.outline]}>
      <View
        accessible={!onPress}
        role="img"
        aria-hidden={onPress !== undefined}
        aria-label={a11yLabel}
        accessibilityHint={a11yHint}
      >
        {drawn}
      </View>
      {onPress && (
        <Press
          label={a11yLabel}
          accessibilityHint={a11yHint}
          style={StyleSheet.absoluteFill}
          onPress={onPress}
        />
      )}
    </View>
  );
});

type GlyphProps = { name: MaterialIconName; size: number; live: boolean };

function StoneGlyph({ name, size, live }: GlyphProps) {
  const grown = useFadeAt(useLiveReveal(live), 0, reveal.headline.inMs);
  const scale = grown.interpolate({
    inputRange: [0, 1],
    outputRange: [homeCall.reveal.glyphFrom, 1],
  });
  return (
    <Animated.View style={{ opacity: grown, transform: [{ scale }] }}>
      <MaterialIcon name={name} size={size} color={colors.text} />
    </Animated.View>
  );
}

const { glintMs, glintWidth } = homeCall.reveal;

function StoneGlint({ width, height }: { width: number; height: number }) {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const run = animateTo(
      progress,
      { delay: reveal.headline.inMs, dur: glintMs },
      { easing: easeInOut },
    );
    return play(run);
  }, [progress]);
  const band = width * glintWidth;
  const length = width + height;
  const translateX = progress.interpolate({
    inputRange: [0, 1],
    outputRange: [-height / 2, width + band + height / 2],
  });
  return (
    <Animated.View
      style={[
        styles.glint,
        { left: -band, top: (height - length) / 2, width: band, height: length },
        {
          opacity: progress.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0, 1, 0] }),
          transform: [{ translateX }, { rotate: '45deg' }],
        },
      ]}
    />
  );
}

const styles = StyleSheet.create({
  stone: { alignSelf: 'center' },
  outline: { boxShadow: depth.raised },
  // Clips falling pieces of crust to the stone's shape.
  surface: { overflow: 'hidden' },
  inside: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surfaceHigh,
  },
  glint: { position: 'absolute', backgroundColor: colors.white, pointerEvents: 'none' },
});
