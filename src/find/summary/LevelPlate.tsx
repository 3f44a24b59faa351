import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useAnnouncement } from '@/foundation/announce';
import type { DeviceBody } from '@/foundation/lookColors';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { fadeTo, jumpTo } from '@/foundation/ui/motion';
import { blinkHalf, popIn } from '@/foundation/ui/pops';
import { Text } from '@/foundation/ui/Text';
import { hudLevel, levelUpPlateHeight, radius, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { findScreen } from '@/tokens/screens';

type Props = {
  level: number | null;
  title: string;
  caption?: string | null;
  /** Colours of the level's disc, taken from the scanner's current look. */
  disc: DeviceBody;
  /** Replaces the disc. */
  lead?: ReactNode;
  /** Skips the entrance animation. */
  still?: boolean;
  /** Fills its slot. Otherwise the plate floats above it. */
  cover?: boolean;
  /** Number of plates below it, if it floats. */
  stack?: number;
  flash?: boolean;
};

const { tag, levelUp, reduceMotionFadeMs } = reveal;
const text = { numberOfLines: 1, maxFontScale: findScreen.maxFontScale } as const;

/** A bar that celebrates a new level or another upgrade of the scanner. */
export function LevelPlate(props: Props) {
  const { level, title, caption, disc, lead, still = false, cover = false, stack = 0 } = props;
  const { flash = false } = props;
  const entrance = usePopIn(still);
  const blink = useBlink(flash);
  const label = caption ? `${title}. ${caption}` : title;
  useAnnouncement(label);
  const floating = { marginBottom: space.sm + stack * (levelUpPlateHeight + space.sm) };
  return (
    <Animated.View
      accessible
      aria-label={label}
      style={[styles.plate, cover ? styles.cover : [styles.floating, floating], entrance]}
    >
      <View style={[styles.fill, flash && styles.under]}>
        <Animated.View style={[styles.fill, { opacity: blink }]} />
      </View>
      {lead ?? (
        <View style={[styles.disc, { backgroundColor: disc.disc }]}>
          <Text style={[styles.level, { color: disc.ink }]} fixed>
            {level}
          </Text>
        </View>
      )}
      <View style={styles.words}>
        <Text {...text} style={styles.title}>
          {title}
        </Text>
        {caption && (
          <Text {...text} style={styles.caption}>
            {caption}
          </Text>
        )}
      </View>
    </Animated.View>
  );
}

/** Scales up beyond the full size, and back. */
function usePopIn(still: boolean) {
  const reduceMotion = useReduceMotion();
  const [opacity] = useState(() => new Animated.Value(still ? 1 : 0));
  const [scale] = useState(() => new Animated.Value(still ? 1 : tag.scaleFrom));

  useEffect(() => {
    if (still) return;
    const run = reduceMotion
      ? Animated.parallel([jumpTo(scale), fadeTo(opacity, 1, reduceMotionFadeMs)])
      : popIn(opacity, scale);
    run.start();
    return () => run.stop();
  }, [still, reduceMotion, opacity, scale]);

  return { opacity, transform: [{ scale }] };
}

function useBlink(flash: boolean): Animated.Value {
  const reduceMotion = useReduceMotion();
  const [opacity] = useState(() => new Animated.Value(1));

  useEffect(() => {
    if (!flash || reduceMotion) return;
    const run = Animated.sequence([
      blinkHalf(opacity, levelUp.barFlashOpacity, levelUp.holdMs),
      blinkHalf(opacity, 1),
    ]);
    run.start();
    return () => run.stop();
  }, [flash, reduceMotion, opacity]);

  return opacity;
}

const styles = StyleSheet.create({
  plate: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.md,
    paddingHorizontal: space.md,
    borderRadius: radius.md,
    boxShadow: depth.raised,
  },
  cover: { flex: 1 },
  floating: { position: 'absolute', left: 0, right: 0, bottom: '100%', height: levelUpPlateHeight },
  fill: {
    ...StyleSheet.absoluteFill,
    borderRadius: radius.md,
    backgroundColor: colors.xpFill,
  },
  under: { backgroundColor: colors.xpTrack },
  disc: {
    width: hudLevel.disc,
    height: hudLevel.disc,
    borderRadius: hudLevel.disc / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  level: type.counter,
  words: { flex: 1 },
  title: { ...type.subtitle, color: colors.plateKnockout },
  caption: { ...type.caption, color: colors.plateKnockout },
});
