import { memo, type ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { agesInk } from '@/cards/eraColors';
import { radius, space, stroke } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { captureBracketArm, scanFocusSplitMax, sweepDoubleFrameGap } from '@/tokens/sweep';
import { ScanSweepNoise } from './ScanSweepNoise';
import { type SkyProps, SweepSky } from './SweepSky';
import { type SlabProps, SweepSlab } from './SweepSlab';
import { sweepGrammarFor, sweepTopRatio } from './sceneGrammar';

type Props = SkyProps &
  SlabProps & {
    footerHeight: number;
    seed: string;
    /** The player has swept this layer before. */
    doubleFrame: boolean;
    stopped: boolean;
    bracketSeat: Animated.Value;
    dim: Animated.Value;
    recall: Animated.Value;
    footer: ReactNode;
  };

/**
 * The picture of the ground, which builds up layer by layer, above a strip of text that describes
 * it.
 */
export const ScanSweepFrame = memo(function ScanSweepFrame(props: Props) {
  const { width, pictureHeight, footerHeight, build, env, dim, recall, doubleFrame } = props;
  const shade = { opacity: Animated.multiply(dim, recall) };
  const ink = agesInk(props.segments);
  const slabTop = pictureHeight * sweepTopRatio(sweepGrammarFor(env));
  const both = { ...props, ink, splitOffset: (build.split * scanFocusSplitMax) / 2 };
  return (
    <View style={{ width, height: pictureHeight + footerHeight }}>
      {doubleFrame && <View style={styles.outerRim} />}
      <View style={styles.frame}>
        <Animated.View style={[styles.picture, { height: pictureHeight }, shade]}>
          <SweepSky {...both} slabTop={slabTop} />
          <SweepSlab {...both} top={slabTop} height={pictureHeight - slabTop} />
          <ScanSweepNoise
            seed={props.seed}
            level={build.noise}
            settled={props.stopped}
            width={width}
            height={pictureHeight}
          />
        </Animated.View>
        <Animated.View style={[styles.footer, { height: footerHeight }, shade]}>
          {props.footer}
        </Animated.View>
      </View>
      <View style={styles.rim} />
      {bracketCorners.map((corner) => (
        <Bracket key={corner} corner={corner} opacity={build.brackets} seat={props.bracketSeat} />
      ))}
    </View>
  );
});

const rim = { borderColor: colors.sweepRim };
const outside = -sweepDoubleFrameGap;

type BracketCorner = 'tl' | 'tr' | 'bl' | 'br';

const bracketCorners: readonly BracketCorner[] = ['tl', 'tr', 'bl', 'br'];

type BracketProps = { corner: BracketCorner; opacity: number; seat: Animated.Value };

/** One corner of the frame. Moves inward when the find locks on. */
function Bracket({ corner, opacity, seat }: BracketProps) {
  const [atTop, atLeft] = [corner[0] === 't', corner[1] === 'l'];
  const place = { [atTop ? 'top' : 'bottom']: 0, [atLeft ? 'left' : 'right']: 0 };
  const from = (side: number) =>
    seat.interpolate({ inputRange: [0, 1], outputRange: [side * space.sm, 0] });
  const transform = [{ translateX: from(atLeft ? -1 : 1) }, { translateY: from(atTop ? -1 : 1) }];
  return (
    <Animated.View style={[styles.bracket, place, { opacity, transform }]}>
      <View style={[styles.arm, styles.flatArm, place]} />
      <View style={[styles.arm, styles.steepArm, place]} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  outerRim: {
    ...rim,
    position: 'absolute',
    top: outside,
    left: outside,
    right: outside,
    bottom: outside,
    borderWidth: stroke.hair,
    borderRadius: radius.sm + sweepDoubleFrameGap,
  },
  frame: {
    ...StyleSheet.absoluteFill,
    overflow: 'hidden',
    borderRadius: radius.sm,
    backgroundColor: colors.plate,
  },
  // An overlay, so that the picture keeps the frame's full width: the probe uses the same scale.
  rim: {
    ...rim,
    ...StyleSheet.absoluteFill,
    borderWidth: stroke.base,
    borderRadius: radius.sm,
    pointerEvents: 'none',
  },
  picture: { overflow: 'hidden' },
  footer: {
    justifyContent: 'center',
    paddingHorizontal: space.md,
    borderTopWidth: stroke.hair,
    borderTopColor: colors.hairline,
    backgroundColor: colors.bg,
  },
  bracket: { position: 'absolute', width: captureBracketArm, height: captureBracketArm },
  arm: { position: 'absolute', borderRadius: radius.sm, backgroundColor: colors.sweepRim },
  flatArm: { width: captureBracketArm, height: stroke.base },
  steepArm: { width: stroke.base, height: captureBracketArm },
});
