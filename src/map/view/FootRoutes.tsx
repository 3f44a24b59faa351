import type { Position } from 'geojson';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { MapMarker } from '@/platform/map/MapMarker';
import { MapSource } from '@/platform/map/MapSource';
import type { MapLayerProps, MapLngLat } from '@/platform/map/mapTypes';
import { targetDistanceReadout } from '@/points/distanceReadout';
import { mapRoute, radius } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { lineFc } from './collections';
import { mapSource } from './drawOrder';

const round = { 'line-cap': 'round', 'line-join': 'round' } as const;

const lines = {
  /** To the selected point, shown when the player asks for it. */
  route: [
    {
      id: 'yoth-route-line-layer',
      type: 'line',
      layout: round,
      paint: { 'line-color': colors.mapLineAccent, 'line-width': 3.2 },
    },
  ],
  targetRoute: [
    {
      id: 'yoth-target-route-line',
      type: 'line',
      layout: round,
      paint: {
        'line-color': colors.action,
        'line-width': mapRoute.width,
        'line-dasharray': mapRoute.dash,
      },
    },
  ],
} satisfies Record<string, MapLayerProps[]>;

export function FootRoute({ line, path }: { line: keyof typeof lines; path: Position[] | null }) {
  const data = useMemo(() => lineFc(path), [path]);
  return <MapSource id={mapSource[line]} data={data} layers={lines[line]} />;
}

type ChipProps = { place: MapLngLat; distanceM: number; onPress: () => void };

export function RouteChip({ place, distanceM, onPress }: ChipProps) {
  const { t, i18n } = useTranslation();
  const { key, value } = targetDistanceReadout(distanceM, i18n.language);
  const text = t(key, { value });
  return (
    <MapMarker id="yoth-target-route-chip" place={place} onPress={onPress}>
      {/* For keyboards and switch access: touches are handled by the marker. */}
      <Press instant label={text} onPress={onPress}>
        <View style={styles.chip}>
          <Text style={styles.text} numberOfLines={1} fixed>
            {text}
          </Text>
        </View>
      </Press>
    </MapMarker>
  );
}

const styles = StyleSheet.create({
  chip: {
    height: mapRoute.chipHeight,
    paddingHorizontal: mapRoute.chipPadX,
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.surface,
  },
  text: { ...type.tag, color: colors.text },
});
