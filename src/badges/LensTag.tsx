import { Animated, StyleSheet } from 'react-native';
import Svg, { Rect } from 'react-native-svg';
import { colors } from '@/tokens/palette';
import type { BadgeReveal } from './badgeReveal';
import type { LensGeometry } from './lensGeometry';

type TagProps = { lens: LensGeometry; bars: number; barsBefore: number; ladder: boolean };
type Step = NonNullable<BadgeReveal['step']>;

/** The tag below a lens, with one bar per grade. `step` animates it from the previous grade. */
export function LensTag({ lens, bars, barsBefore, ladder, step }: TagProps & { step?: Step }) {
  const { left, top, w, h } = lens.tag;
  const box = [styles.tag, { left, top, width: w, height: h }];
  if (!step) {
    return (
      <Animated.View style={box}>
        <Pill lens={lens} ladder={ladder} />
        <Bars lens={lens} count={bars} ladder={ladder} />
      </Animated.View>
    );
  }

  const pulse = { transform: [{ scale: step.tagScale }] };
  const entered = step.enter.interpolate({
    inputRange: [0, 1],
    outputRange: [0, 1],
    extrapolate: 'clamp',
  });
  if (barsBefore === 0) {
    return (
      <Animated.View style={[box, pulse, { opacity: entered }]}>
        <Pill lens={lens} ladder={false} />
        <Bars lens={lens} count={bars} ladder={false} />
      </Animated.View>
    );
  }
  return (
    <Animated.View style={[box, pulse]}>
      <Animated.View
        style={[styles.layer, ladder && { opacity: Animated.subtract(1, step.cross) }]}
      >
        <Pill lens={lens} ladder={false} />
      </Animated.View>
      {ladder && (
        <Animated.View style={[styles.layer, { opacity: step.cross }]}>
          <Pill lens={lens} ladder />
        </Animated.View>
      )}
      <Animated.View style={[styles.layer, { opacity: step.fade }]}>
        <Bars lens={lens} count={barsBefore} ladder={false} />
      </Animated.View>
      <Animated.View
        style={[styles.layer, { opacity: entered, transform: [{ scaleY: step.enterScaleY }] }]}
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
