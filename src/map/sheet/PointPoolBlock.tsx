import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { figureCredit, PoolName, PoolPlate } from '@/cards/PoolPlate';
import type { PointPreview } from '@/contract/mapPoints';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { FitText } from '@/foundation/ui/FitText';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { fadesAsOne } from '@/foundation/ui/fadesAsOne';
import { fadeTo, play } from '@/foundation/ui/motion';
import { SharedFontSize } from '@/foundation/ui/SharedFontSize';
import { Text } from '@/foundation/ui/Text';
import { useFadeOnChange } from '@/foundation/ui/useFadeOnChange';
import { duration, fit, radius, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { sheets } from '@/tokens/screens';
import { layoutKey, modeOf } from './poolLayout';

type Props = { preview: PointPreview | null; fontScale: number };

const { pool } = sheets.point;

/** The creatures that can still be found at the point. The height is the same for any content. */
export function PointPoolBlock({ preview, fontScale }: Props) {
  const { t } = useTranslation();
  const { shown, opacity } = useCrossFade(preview, duration.base);
  const mode = modeOf(shown);
  const texts = lineHeight.bodyStrong + lineHeight.caption + lineHeight.attribution;
  const height = pool.countGap + pool.plate + pool.nameGap + pool.creditGap + texts * fontScale;

  return (
    <Animated.View {...fadesAsOne} style={[styles.block, { height, opacity }]}>
      {shown && mode === 'pool' ? (
        <Pool preview={shown} fontScale={fontScale} />
      ) : (
        <View style={styles.placeholder}>
          <FitWrapText style={styles.placeholderText} lines={2}>
            {t(mode === 'none' ? 'map.pool.none' : 'map.pool.closer')}
          </FitWrapText>
        </View>
      )}
    </Animated.View>
  );
}

/**
 * Cross-fades to a preview with other plates. A preview with the same plates is shown at once, and
 * only its changed details fade.
 */
function useCrossFade(preview: PointPreview | null, ms: number) {
  const [shown, setShown] = useState(preview);
  const opacity = useRef(new Animated.Value(1)).current;
  const latest = useRef(preview);
  latest.current = preview;
  const wanted = layoutKey(preview);
  const inPlace = layoutKey(shown) === wanted;
  if (inPlace && shown !== preview) setShown(preview);

  const settled = useRef(true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a newer change restarts the fade
  useEffect(() => {
    if (inPlace && settled.current) return;
    settled.current = false;
    return play(fadeTo(opacity, inPlace ? 1 : 0, ms / 2), () => {
      if (inPlace) settled.current = true;
      else setShown(latest.current);
    });
  }, [inPlace, wanted, opacity]);

  return { shown, opacity };
}

function Pool({ preview, fontScale }: { preview: PointPreview; fontScale: number }) {
  const { t } = useTranslation();
  const reduceMotion = useReduceMotion();
  const inkMs = reduceMotion ? reveal.reduceMotionFadeMs : duration.slow;
  const { poolNew, poolTotal } = preview;
  const allOwned = poolNew === 0;
  const count = poolNew == null ? '' : t('map.pool.count', { new: poolNew, total: poolTotal });
  const countText = allOwned ? t('map.pool.allOwned') : count;
  const countOpacity = useFadeOnChange(countText, duration.base);
  const unlisted = poolTotal - preview.pool.length;
  const moreText = `+${unlisted}`;
  const items = preview.pool.map((item, index) => ({
    item,
    key: `${index} ${item.kind} ${item.taxonName}`,
  }));
  const credits = new Set(preview.pool.map((item) => figureCredit(t, item)).filter(Boolean));

  return (
    <>
      <Animated.View style={{ height: lineHeight.bodyStrong * fontScale, opacity: countOpacity }}>
        <Text numberOfLines={1} style={[styles.count, allOwned && styles.muted]}>
          {countText}
        </Text>
      </Animated.View>
      <View style={styles.plates}>
        {items.map(({ item, key }) => (
          <PoolPlate key={key} item={item} inkMs={inkMs} />
        ))}
        {unlisted > 0 && (
          <View
            accessible
            aria-label={t('map.pool.moreA11y', { count: unlisted })}
            style={styles.more}
          >
            <FitText style={styles.moreText} minScale={fit.minScale.chip}>
              {moreText}
            </FitText>
          </View>
        )}
      </View>
      <View style={[styles.names, { height: lineHeight.caption * fontScale }]}>
        <SharedFontSize>
          {items.map(({ item, key }) => (
            <PoolName key={key} item={item} inkMs={inkMs} />
          ))}
        </SharedFontSize>
      </View>
      <Text numberOfLines={1} style={styles.credit}>
        {[...credits].join(' · ')}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  block: { marginTop: pool.top },
  placeholder: {
    flex: 1,
    justifyContent: 'center',
    padding: space.lg,
    borderRadius: radius.md,
    backgroundColor: colors.surfaceMuted,
  },
  placeholderText: { ...type.body, color: colors.textMuted, textAlign: 'center' },
  count: { ...type.bodyStrong, color: colors.text },
  muted: { color: colors.textMuted },
  plates: { flexDirection: 'row', gap: pool.gap, height: pool.plate, marginTop: pool.countGap },
  more: {
    width: pool.plusWidth,
    justifyContent: 'center',
    borderRadius: radius.md,
    backgroundColor: colors.surfaceMuted,
  },
  moreText: { ...type.tag, color: colors.textMuted, textAlign: 'center' },
  names: { flexDirection: 'row', gap: pool.gap, marginTop: pool.nameGap },
  credit: { ...type.attribution, color: colors.textDim, marginTop: pool.creditGap },
});
