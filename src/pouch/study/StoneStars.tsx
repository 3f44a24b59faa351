import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { Icon } from '@/foundation/ui/Icon';
import { silent } from '@/foundation/ui/silent';
import type { RevealState } from '@/reveal/revealState';
import { useFadeAt } from '@/reveal/useFadeAt';
import { STUDY_STAR_MS } from '@/study/studyRules';
import { colors } from '@/tokens/palette';
import { study } from '@/tokens/screens';

type Props = {
  /** The star that has just been won. */
  step: number;
  state: RevealState;
  /** When it lands. */
  landsAtMs: number;
  still: boolean;
};

const { size, edge, gap, hang, sideLift, sideTurnDeg, dropFrom } = study.scene.stars;

/** The stars on the stone's lower rim: the new one drops into its place. */
export function StoneStars({ step, state, landsAtMs, still }: Props) {
  return (
    <View {...silent} style={styles.row}>
      {[1, 2, 3].map((place) => (
        <Star
          key={place}
          won={place <= step}
          side={place - 2}
          state={place === step ? state : 'still'}
          landsAtMs={landsAtMs}
          still={still}
        />
      ))}
    </View>
  );
}

type StarProps = Omit<Props, 'step'> & { won: boolean; side: number };

function Star({ won, side, state, landsAtMs, still }: StarProps) {
  const [startsAtMs] = useState(landsAtMs - STUDY_STAR_MS);
  const landed = useFadeAt(state, startsAtMs, STUDY_STAR_MS);
  const scale = landed.interpolate({ inputRange: [0, 1], outputRange: [dropFrom, 1] });
  const place = [
    { translateY: side === 0 ? 0 : -sideLift },
    { rotate: `${-side * sideTurnDeg}deg` },
  ];
  return (
    <View style={[styles.star, { transform: place }]}>
      <Icon name="star" size={size + 2 * edge} color={colors.bg} style={styles.ground} />
      <Icon name="star" size={size} color={colors.surfaceHigh} />
      {won && (
        <Animated.View
          style={[styles.won, { opacity: landed, transform: [{ scale: still ? 1 : scale }] }]}
        >
          <Icon name="star" size={size} color={colors.text} />
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    bottom: -size * hang,
    alignSelf: 'center',
    flexDirection: 'row',
    gap,
    pointerEvents: 'none',
  },
  star: { width: size, height: size },
  ground: { position: 'absolute', top: -edge, left: -edge },
  won: StyleSheet.absoluteFill,
});
