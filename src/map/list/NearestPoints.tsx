import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTipBottom } from '@/coach/useTipBottom';
import type { LatLng } from '@/contract/calls';
import { compassI18nKey } from '@/foundation/compassPoint';
import { useScreenReader } from '@/foundation/screenReader';
import { Heading } from '@/foundation/ui/Heading';
import { mapOverlayFabStyles } from '@/foundation/ui/mapOverlayFabStyles';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { useNewbieChipRoom } from '@/guidance/useNewbieChipOnMap';
import { useLang } from '@/i18n/localeStore';
import { distanceText } from '@/points/distanceReadout';
import { bearingDeg, showsPlayerFixMarker } from '@/points/geo';
import { liveDistanceM, type MarkerPoint } from '@/points/reach';
import { usePositionInView } from '@/position/usePositionInView';
import { mapHudLayout } from '@/tokens/dock';
import { radius, screenGutter, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { selectPoint } from '../explore/mapKeyActions';
import { useMarkerPoints } from '../explore/markerPointsStore';
import { epochText, pointNames } from '../sheet/pointNames';
import { useHintTop } from '../view/useMapFrame';

const shown = 10;
/** More precise directions are hard to follow when read aloud. */
const eighth = 45;
/**
 * Keep the order until the player has walked this far. Otherwise the screen reader's focus would
 * jump with its row.
 */
const reorderAfterM = 30;

/** The map for screen readers: the nearest points as buttons, each with distance and direction. */
export function NearestPoints() {
  const coords = usePositionInView((place) => place.coords);
  return useScreenReader() && coords ? <PointKeys coords={coords} /> : null;
}

function PointKeys({ coords }: { coords: LatLng }) {
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  const hintTop = useHintTop();
  const weekChip = useNewbieChipRoom();
  const tipBottom = useTipBottom(insets.top);
  const points = useNearest(coords);
  if (points.length === 0) return null;
  const place = {
    top: Math.max(mapHudLayout(insets.top).cameraTop + weekChip, tipBottom + space.sm),
    bottom: hintTop + space.sm,
  };
  return (
    <ScrollView style={[styles.list, place]} contentContainerStyle={styles.content}>
      <Heading style={styles.title}>{t('map.nearest')}</Heading>
      {points.map((point) => (
        <PointKey key={point.id} point={point} coords={coords} />
      ))}
    </ScrollView>
  );
}

function useNearest(coords: LatLng): MarkerPoint[] {
  const points = useMarkerPoints();
  const [from, setFrom] = useState(coords);
  if (liveDistanceM(from, coords) > reorderAfterM) setFrom(coords);
  return [...points]
    .sort((one, other) => liveDistanceM(from, one) - liveDistanceM(from, other))
    .slice(0, shown);
}

function PointKey({ point, coords }: { point: MarkerPoint; coords: LatLng }) {
  const { t } = useTranslation();
  const lang = useLang();
  const names = [point.location?.name?.trim(), epochText(t, point)].filter(Boolean);
  const name = names.length > 0 ? names.join(', ') : pointNames(t, point).title;
  // If only an area is known, a direction from its centre would be wrong.
  const isPrecise = usePositionInView((place) => showsPlayerFixMarker(place.fixMeta));
  const way =
    isPrecise &&
    t('map.wayTo', {
      distance: distanceText(t, liveDistanceM(coords, point), lang),
      direction: t(compassI18nKey(eighth * Math.round(bearingDeg(coords, point) / eighth))),
    });
  const label = way ? `${name}, ${way}` : name;
  return (
    <Press label={label} onPress={() => selectPoint(point.id)} style={styles.key}>
      <Text style={styles.name}>{name}</Text>
      {way && <Text style={styles.way}>{way}</Text>}
    </Press>
  );
}

/** Text over the map needs a background. */
const plate = {
  paddingVertical: space.sm,
  paddingHorizontal: space.md,
  borderRadius: radius.md,
  backgroundColor: colors.surface,
};

const styles = StyleSheet.create({
  list: {
    position: 'absolute',
    left: screenGutter,
    right: screenGutter,
    ...mapOverlayFabStyles.aboveMapLayers,
  },
  content: { gap: space.sm },
  title: { ...plate, ...type.subtitle, alignSelf: 'flex-start', color: colors.text },
  key: plate,
  name: { ...type.bodyStrong, color: colors.text },
  way: { ...type.caption, color: colors.textMuted },
});
