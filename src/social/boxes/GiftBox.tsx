import { memo, useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { interpolate } from '@/cards/poster/posterTracks';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { animateTo, fadeTo, jumpTo, play, repeat } from '@/foundation/ui/motion';
import { Press } from '@/foundation/ui/Press';
import { duration, radius } from '@/tokens/layout';
import { colors, depth } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { invite, trades } from '@/tokens/screens';

type Props = {
  variant?: 'gift' | 'trade';
  /** Colour of body and lid. */
  fill?: string;
  ribbon: string;
  motion: BoxMotion;
  label: string;
  disabled?: boolean;
  onPress: () => void;
};

const { side, lidHeight, lidOverhang, ribbon: ribbonWidth, bow } = invite.box;
const { band, bandGap } = trades.box;
const { nudgeDeg } = reveal.inviteGift;

/** Offsets of the ribbon's bands from the box's edge. A gift has one band, a trade two. */
const bandsOf = {
  gift: [{ at: 0, width: ribbonWidth }],
  trade: [0, band + bandGap].map((at) => ({ at, width: band })),
};
const middle = (side - ribbonWidth) / 2;
const across = lidHeight + (side - lidHeight - ribbonWidth) / 2;

const turn = (nudgeDeg * Math.PI) / 180;
const half = side / 2;
const edge = half * Math.cos(turn);

/** The highest points of a rotated box: its bow, and the corner of its lid. */
const bowTop = edge + (bow / 2) * Math.sin(turn) + bow / 2;
const lidCorner = edge + (half + lidOverhang) * Math.sin(turn);

/** How far a rotating box extends above its square, in points. */
export const GIFT_BOX_REACH = Math.ceil(Math.max(bowTop, lidCorner) - half);

/** A wrapped box. The caller animates it. */
export const GiftBox = memo(function GiftBox(props: Props) {
  const { variant = 'gift', fill = colors.surfaceHigh, ribbon } = props;
  const { motion, label, disabled = false, onPress } = props;
  const paint = { backgroundColor: fill };
  const tape = { backgroundColor: ribbon };
  const bands = bandsOf[variant];
  const nudge = interpolate(motion.nudge, `${-nudgeDeg}deg`, '0deg', `${nudgeDeg}deg`);
  return (
    // Hidden from screen readers: the button below has the same label and action.
    <Animated.View
      aria-hidden
      style={[
        styles.box,
        { opacity: motion.opacity, transform: [{ rotate: nudge }, { scale: motion.scale }] },
      ]}
    >
      <Press
        instant
        focusable={false}
        label={label}
        blocked={disabled}
        style={styles.box}
        onPress={onPress}
      >
        <View style={[styles.body, paint]}>
          {bands.map(({ at, width }) => (
            <View key={at} style={[styles.upright, tape, { left: middle + at, width }]} />
          ))}
          {bands.map(({ at, width }) => (
            <View key={at} style={[styles.level, tape, { top: across + at, height: width }]} />
          ))}
        </View>
        <Animated.View style={[styles.lid, paint, { transform: [{ translateY: motion.lidY }] }]}>
          {bands.map(({ at, width }) => (
            <View
              key={at}
              style={[styles.upright, tape, { left: lidOverhang + middle + at, width }]}
            />
          ))}
          {variant === 'gift' &&
            [-bow, 0].map((at) => (
              <View key={at} style={[styles.bow, tape, { left: lidOverhang + side / 2 + at }]} />
            ))}
        </Animated.View>
      </Press>
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  box: { width: side, height: side },
  body: { ...StyleSheet.absoluteFill, borderRadius: radius.lg, boxShadow: depth.raised },
  upright: { position: 'absolute', top: 0, bottom: 0 },
  level: { position: 'absolute', left: 0, right: 0 },
  lid: {
    position: 'absolute',
    top: 0,
    left: -lidOverhang,
    right: -lidOverhang,
    height: lidHeight,
    borderRadius: radius.md,
    boxShadow: depth.raised,
  },
  bow: { position: 'absolute', top: -bow / 2, width: bow, height: bow, borderRadius: radius.pill },
});

const { lidMs, lidRise, nudgeEveryMs, nudgeMs } = reveal.inviteGift;
const { pressScale } = invite.box;

const newMotion = (arrives: boolean) => ({
  opacity: new Animated.Value(1),
  /** From 0, tilted left, to 1, tilted right. */
  nudge: new Animated.Value(0.5),
  scale: new Animated.Value(arrives ? pressScale : 1),
  /** In points; negative is upwards. */
  lidY: new Animated.Value(0),
});

type BoxMotion = ReturnType<typeof newMotion>;

type Looks = {
  /** The box can be opened, and wiggles now and then as a hint. */
  canOpen: boolean;
  lifted: boolean;
  /** The contents are about to appear. Until then the open box stays visible. */
  givesWay: boolean;
  /** Replaces another box. */
  arrives: boolean;
};

/** Animates a waiting box, and its lid when it opens. */
export function useBoxMotion({ canOpen, lifted, givesWay, arrives }: Looks): BoxMotion {
  const reduceMotion = useReduceMotion();
  const [motion] = useState(() => newMotion(arrives));
  const { opacity, nudge, scale, lidY } = motion;

  useEffect(() => {
    if (!canOpen || reduceMotion) return;
    const turn = (toValue: number, delay: number, dur: number) =>
      animateTo(nudge, { delay, dur }, { toValue, easing: Easing.linear });
    const run = repeat([
      turn(1, nudgeEveryMs - nudgeMs, nudgeMs / 4),
      turn(0, 0, nudgeMs / 2),
      turn(0.5, 0, nudgeMs / 4),
    ]);
    run.start();
    return () => {
      run.stop();
      jumpTo(nudge, 0.5).start();
    };
  }, [canOpen, reduceMotion, nudge]);

  useEffect(() => {
    if (!arrives) return;
    return play(animateTo(scale, { delay: 0, dur: duration.base }, { toValue: 1 }));
  }, [arrives, scale]);

  useEffect(() => {
    if (!lifted || reduceMotion) return;
    const run = Animated.parallel([
      animateTo(lidY, { delay: 0, dur: lidMs }, { toValue: -lidRise }),
      animateTo(scale, { delay: 0, dur: duration.fast }, { toValue: pressScale }),
    ]);
    run.start();
    return () => {
      run.stop();
      Animated.parallel([jumpTo(scale), jumpTo(lidY, 0)]).start();
    };
  }, [lifted, reduceMotion, lidY, scale]);

  useEffect(() => {
    if (!givesWay) return;
    const run = fadeTo(opacity, 0, lidMs);
    run.start();
    return () => {
      run.stop();
      jumpTo(opacity).start();
    };
  }, [givesWay, opacity]);

  return motion;
}
