import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LatLng } from '@/contract/calls';
import { MapMarker } from '@/platform/map/MapMarker';
import { MapSource } from '@/platform/map/MapSource';
import type { MapLayerProps } from '@/platform/map/mapTypes';
import { isValidPosition } from '@/points/geo';
import { mapPlayer, mapPoint, radius } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { ApproxFix } from './ApproxFix';
import { emptyFeatureCollection, featureCollection, geoJsonPoint } from './collections';
import { mapSource } from './drawOrder';
import { circlePaint } from './signPaint';

const { core, ring, halo, noseWidth, noseHeight } = mapPlayer;

const layers: MapLayerProps[] = [
  {
    id: 'yoth-map-player-halo',
    type: 'circle',
    paint: circlePaint({ 'circle-radius': halo / 2, 'circle-color': colors.mapPlayerHalo }),
  },
  {
    id: 'yoth-map-player-core',
    type: 'circle',
    paint: circlePaint({
      'circle-radius': core / 2,
      'circle-color': colors.action,
      'circle-stroke-width': ring,
      'circle-stroke-color': colors.mapMarkerHalo,
    }),
  },
];

type Props = {
  coords: LatLng;
  /** Set while the position is only approximate. */
  approxFixRadiusM: number | null;
  headingDeg: number | null;
  /** Bearing of the map. */
  bearing: number;
  /** The target is in range. */
  isOnTarget: boolean;
};

export function PlayerMarker(props: Props) {
  const { coords, approxFixRadiusM, headingDeg, bearing, isOnTarget } = props;
  const isPlaced = isValidPosition(coords);
  const isPrecise = isPlaced && approxFixRadiusM === null;
  const looks = headingDeg !== null && Number.isFinite(headingDeg) && headingDeg >= 0;
  return (
    <>
      <PlayerDot place={isPrecise ? coords : null} />
      {isPrecise && (looks || isOnTarget) && (
        <PlayerSign
          place={coords}
          noseDeg={looks ? headingDeg - bearing : null}
          isOnTarget={isOnTarget}
        />
      )}
      {isPlaced && approxFixRadiusM !== null && (
        <ApproxFix place={coords} radiusM={approxFixRadiusM} />
      )}
    </>
  );
}

function PlayerDot({ place }: { place: LatLng | null }) {
  const lat = place?.lat;
  const lng = place?.lng;
  const data = useMemo(
    () =>
      lat === undefined || lng === undefined
        ? emptyFeatureCollection
        : featureCollection(geoJsonPoint(lng, lat), {}),
    [lat, lng],
  );
  return <MapSource id={mapSource.player} data={data} layers={layers} />;
}

type SignProps = {
  place: LatLng;
  /** Clockwise from the top of the screen; null if the heading is unknown. */
  noseDeg: number | null;
  isOnTarget: boolean;
};

const innerRing = 2 * (mapPoint.disc + mapPoint.targetRing + mapPoint.edge);
const outerRing = innerRing + 2 * ring;

/** The player's dot and heading, with rings while the target is in range. */
function PlayerSign({ place, noseDeg, isOnTarget }: SignProps) {
  const dot = isOnTarget ? outerRing : core + 2 * ring;
  const side = dot + 2 * noseHeight;
  return (
    <MapMarker id="yoth-player-nav" place={[place.lng, place.lat]} pressThrough>
      <View style={[styles.sign, { width: side, height: side }]}>
        {isOnTarget && (
          <View style={[styles.ring, styles.outer]}>
            <View style={[styles.ring, styles.inner]} />
          </View>
        )}
        {noseDeg !== null && (
          <View style={[styles.turned, { transform: [{ rotate: `${noseDeg}deg` }] }]}>
            <View style={styles.nose} />
          </View>
        )}
      </View>
    </MapMarker>
  );
}

const styles = StyleSheet.create({
  sign: { alignItems: 'center', justifyContent: 'center' },
  ring: { alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  outer: {
    width: outerRing,
    height: outerRing,
    borderWidth: ring,
    borderColor: colors.action,
  },
  inner: {
    width: innerRing,
    height: innerRing,
    borderWidth: mapPoint.edge,
    borderColor: colors.mapMarkerHalo,
  },
  turned: { ...StyleSheet.absoluteFill, alignItems: 'center' },
  nose: {
    width: 0,
    height: 0,
    borderLeftWidth: noseWidth / 2,
    borderRightWidth: noseWidth / 2,
    borderBottomWidth: noseHeight,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderBottomColor: colors.action,
  },
});
