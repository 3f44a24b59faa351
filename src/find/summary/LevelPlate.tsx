import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, Text, View } from 'react-native';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { radius, space } from '@/foundation/tokens/layout';
import { colors, depth, type } from '@/foundation/tokens/palette';
import { reveal } from '@/foundation/tokens/reveal';
import { runTo } from '@/foundation/ui/runTo';
import { chipText } from './chipStyles';

type Props = {
  lead: ReactNode;
  title: string;
  caption?: string | null;
  /** Blinks once. */
  flash?: boolean;
};

const { levelUp } = reveal;

/** A bar that celebrates a level, or something else that belongs to the scanner. */
export function LevelPlate({ lead, title, caption, flash = false }: Props) {
  const blink = useBlink(flash);
  return (
    <View
      accessible
      aria-live="polite"
      aria-label={caption ? `${title}. ${caption}` : title}
      style={styles.plate}
    >
      <View style={[styles.fill, flash && styles.under]}>
        <Animated.View style={[styles.fill, { opacity: blink }]} />
      </View>
      {lead}
      <View style={styles.words}>
        <Text {...chipText} style={styles.title}>
          {title}
        </Text>
        {caption && (
          <Text {...chipText} style={styles.caption}>
            {caption}
          </Text>
        )}
      </View>
    </View>
  );
}

/** Half of a blink, down or up. */
export const blinkHalf = (value: Animated.Value, toValue: number, delay = 0) =>
  runTo(
    value,
    { delay, dur: Math.round(levelUp.barFlashMs / 2) },
    { toValue, easing: Easing.inOut(Easing.ease) },
  );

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
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.md,
    paddingHorizontal: space.md,
    borderRadius: radius.md,
    boxShadow: depth.raised,
  },
  fill: {
    ...StyleSheet.absoluteFill,
    borderRadius: radius.md,
    backgroundColor: colors.xpFill,
  },
  under: { backgroundColor: colors.xpTrack },
  words: { flex: 1 },
  title: { ...type.subtitle, color: colors.plateKnockout },
  caption: { ...type.caption, color: colors.plateKnockout },
});
