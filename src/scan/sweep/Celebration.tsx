import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { Text } from '@/foundation/ui/Text';
import type { Celebration } from '@/reveal/celebration';
import { Halo } from '@/reveal/Halo';
import { ScreenFlash } from '@/reveal/ScreenFlash';
import { SparkBurst } from '@/reveal/SparkBurst';
import { radius, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import type { CelebrationScore } from './useCelebrationScore';

export type CelebrationGeometry = {
  centerX: number;
  frameTop: number;
  frameWidth: number;
  frameHeight: number;
  pictureHeight: number;
};

type HaloProps = { celebration: Celebration | null; geometry: CelebrationGeometry; ink: string };
type Props = HaloProps & { score: CelebrationScore };

const { counterTick, tag } = reveal;

/** Light behind the frame, for important finds. */
export const CelebrationHalo = memo(function CelebrationHalo(props: HaloProps) {
  const { celebration, geometry, ink } = props;
  if (!celebration?.flash) return null;
  const { centerX, frameTop, frameHeight, frameWidth } = geometry;
  const middle = { cx: centerX, cy: frameTop + frameHeight / 2 };
  return <Halo {...middle} width={frameWidth} ink={ink} state="playing" />;
});

/** The flash, the sparks and the part counter, above everything else. Mounted when they start. */
export const CelebrationFront = memo(function CelebrationFront(props: Props) {
  const { celebration, score, geometry, ink } = props;
  if (!celebration) return null;
  const { flash, sparks } = celebration;
  const center = {
    left: geometry.centerX,
    top: geometry.frameTop + geometry.pictureHeight / 2,
  };
  return (
    <View style={styles.layer}>
      {flash && <ScreenFlash ink={ink} startMs={reveal.flash.startMs} />}
      {sparks && (
        <View style={[styles.origin, center]}>
          <SparkBurst burst={reveal.sparks[sparks]} ink={ink} />
        </View>
      )}
      {hasTag(celebration) && (
        <View style={[styles.tagRow, tagPlace(geometry)]}>
          <CelebrationTag celebration={celebration} score={score} />
        </View>
      )}
    </View>
  );
});

const hasTag = ({ moment, part }: Celebration) => moment === 'part' && part !== null;

/** On the lower edge of the picture, where it covers no text. */
const tagPlace = ({ centerX, frameTop, frameWidth, pictureHeight }: CelebrationGeometry) => ({
  left: centerX - frameWidth / 2,
  width: frameWidth,
  top: frameTop + pictureHeight - tag.height / 2,
});

/** Splits a phrase around its number, so that only the number is animated. */
export function splitCount(text: string, count: number) {
  const num = String(count);
  const at = text.indexOf(num);
  if (at < 0) return null;
  // React Native trims trailing spaces, so use non-breaking ones.
  const part = (from: number, to?: number) => text.slice(from, to).replaceAll(' ', '\u00a0');
  return { prefix: part(0, at), num, suffix: part(at + num.length) };
}

/** "Part 3 of 5", counting up from the previous part. */
export function CelebrationTag({
  celebration,
  score,
}: Pick<Props, 'score'> & { celebration: Celebration }) {
  const { t } = useTranslation();
  const { part } = celebration;
  if (!part) return null;
  const { done, total } = part;
  const phrase = (count: number) => t('celebrate.summary.part', { done: count, total });
  const now = splitCount(phrase(done), done);
  const before = now && splitCount(phrase(done - 1), done - 1);
  const rolls = before !== null && before.prefix === now?.prefix;
  const { counter } = score;
  const shift = (from: number, to: number) => ({
    transform: [
      { translateY: counter.interpolate({ inputRange: [0, 1], outputRange: [from, to] }) },
    ],
  });
  return (
    <Animated.View
      accessible
      role="img"
      aria-label={phrase(done)}
      style={[styles.tag, { opacity: score.tagIn, transform: [{ scale: score.tagScale }] }]}
    >
      {now ? (
        <>
          <Line style={styles.tagText}>{now.prefix}</Line>
          <View style={styles.counter}>
            <Animated.View
              style={[
                styles.counterRow,
                rolls && { opacity: counter, ...shift(counterTick.shift, 0) },
              ]}
            >
              <Line style={styles.number}>{now.num}</Line>
              <Line style={styles.tagText}>{now.suffix}</Line>
            </Animated.View>
            {rolls && (
              <Animated.View
                style={[
                  styles.counterRow,
                  styles.before,
                  { opacity: Animated.subtract(1, counter), ...shift(0, -counterTick.shift) },
                ]}
              >
                <Line style={styles.number}>{before.num}</Line>
                <Line style={styles.tagText}>{before.suffix}</Line>
              </Animated.View>
            )}
          </View>
        </>
      ) : (
        <Line style={styles.tagText}>{phrase(done)}</Line>
      )}
    </Animated.View>
  );
}

function Line({ style, children }: { style: object; children: string }) {
  return (
    <Text fixed numberOfLines={1} style={style}>
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  origin: { position: 'absolute' },
  tagRow: { position: 'absolute', alignItems: 'center' },
  tag: {
    height: tag.height,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: space.md,
    borderRadius: radius.pill,
    backgroundColor: colors.surfaceMuted,
  },
  tagText: { ...type.tag, color: colors.textBody },
  counter: { height: lineHeight.counter, overflow: 'hidden' },
  counterRow: { flexDirection: 'row', alignItems: 'center', height: lineHeight.counter },
  before: { position: 'absolute', left: 0, top: 0 },
  number: { ...type.counter, color: colors.text },
});
