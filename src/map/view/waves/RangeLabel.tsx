import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet } from 'react-native';
import { fadeTo } from '@/foundation/ui/motion';
import { Text } from '@/foundation/ui/Text';
import { monotonicNow } from '@/platform/clock/clock';
import { MapMarker } from '@/platform/map/MapMarker';
import type { MapLngLat } from '@/platform/map/mapTypes';
import { duration, radius, rangeRing, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';

type Props = {
  place: MapLngLat;
  radiusM: number;
  /** When the ring is complete, as a monotonic time in milliseconds. */
  shownAt: number;
};

/** Shows the scanner's range at the top of its ring, and disappears with the ring. */
export function RangeLabel({ place, radiusM, shownAt }: Props) {
  const { t } = useTranslation();
  const opacity = useRef(new Animated.Value(0)).current;

  useEffect(() => {
    const show = Animated.sequence([
      fadeTo(opacity, 1, { delay: Math.max(0, shownAt - monotonicNow()), dur: duration.fast }),
      fadeTo(opacity, 0, { delay: rangeRing.holdMs - duration.fast, dur: rangeRing.fadeMs }),
    ]);
    show.start();
    return () => show.stop();
  }, [shownAt, opacity]);

  return (
    <MapMarker id="yoth-terrain-range-label" place={place} pressThrough>
      <Animated.View style={[styles.label, { opacity }]}>
        <Text style={styles.text} numberOfLines={1}>
          {t('map.rangeRing.label', { meters: Math.round(radiusM) })}
        </Text>
      </Animated.View>
    </MapMarker>
  );
}

const styles = StyleSheet.create({
  label: {
    height: reveal.tag.height,
    justifyContent: 'center',
    paddingHorizontal: space.md,
    borderRadius: radius.pill,
    backgroundColor: colors.surface,
  },
  text: { ...type.tag, color: colors.text },
});
