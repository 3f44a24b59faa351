import { Animated, StyleSheet } from 'react-native';
import Svg, { Rect } from 'react-native-svg';
import { colors } from '@/tokens/palette';
import type { BadgeReveal } from './badgeReveal';
import type { LensGeometry } from './lensGeometry';

type Props = {
  lens: LensGeometry;
  bars: number;
  barsBefore: number;
  ladder: boolean;
  /** Animates the tag from the previous grade. */
  step?: BadgeReveal['step'];
};

/** The tag below a lens, with one bar per grade. */
export function LensTag({ lens, bars, barsBefore, ladder, step }: Props) {
  const { left, top, w, h } = lens.tag;
  const first = barsBefore === 0;
  const entered = step?.enter.interpolate({
    inputRange: [0, 1],
    outputRange: [0, 1],
    extrapolate: 'clamp',
  });
  return (
    <Animated.View
      style={[
        styles.tag,
        { left, top, width: w, height: h },
        step && { transform: [{ scale: step.tagScale }] },
        step && first && { opacity: entered },
      ]}
    >
      <Pill lens={lens} ladder={ladder && !step} />
      {step && ladder && (
        <Animated.View style={[styles.layer, { opacity: step.cross }]}>
          <Pill lens={lens} ladder />
        </Animated.View>
      )}
      {step && !first && (
        <Animated.View style={[styles.layer, { opacity: step.fade }]}>
          <Bars lens={lens} count={barsBefore} ladder={false} />
        </Animated.View>
      )}
      <Animated.View
        style={[
          styles.layer,
          step && !first && { opacity: entered, transform: [{ scaleY: step.enterScaleY }] },
        ]}
      >
        <Bars lens={lens} count={bars} ladder={ladder} />
      </Animated.View>
    </Animated.View>
  );
}

function Pill({ lens: { tag }, ladder }: { lens: LensGeometry; ladder: boolean }) {
  const { r, ...pill } = tag.pill;
  return (
    <Svg width={tag.w} height={tag.h} style={styles.layer}>
      <Rect {...pill} rx={r} fill={ladder ? colors.text : colors.onAction} stroke={colors.action} />
    </Svg>
  );
}

type BarsProps = { lens: LensGeometry; count: number; ladder: boolean };

function Bars({ lens: { tag }, count, ladder }: BarsProps) {
  return (
    <Svg width={tag.w} height={tag.h} style={styles.layer}>
      {tag.bars[count]?.map((x) => (
        <Rect
          key={x}
          x={x}
          y={tag.barY}
          width={tag.bar}
          height={tag.barH}
          fill={ladder ? colors.plateKnockout : colors.text}
        />
      ))}
    </Svg>
  );
}

const styles = StyleSheet.create({
  tag: { position: 'absolute' },
  layer: StyleSheet.absoluteFill,
});
