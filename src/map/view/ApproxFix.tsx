import { useMemo } from 'react';
import type { LatLng } from '@/contract/calls';
import { MapSource } from '@/platform/map/MapSource';
import type { MapLayerProps } from '@/platform/map/mapTypes';
import { buildApproxFixFeatureCollection } from '@/points/geo';
import { colors } from '@/tokens/palette';
import { mapSource } from './drawOrder';
import { isText } from './featureValues';

const paint = { 'fill-color': colors.action, 'fill-opacity': 0.1 };
const layers: MapLayerProps[] = ['outer', 'inner'].map((band) => ({
  id: `yoth-approx-fix-${band}`,
  type: 'fill',
  filter: isText('band', band),
  paint,
}));

/** Two overlapping discs that show an approximate position: the player is somewhere within them. */
export function ApproxFix({ place, radiusM }: { place: LatLng; radiusM: number }) {
  const { lat, lng } = place;
  const data = useMemo(
    () => buildApproxFixFeatureCollection(lat, lng, radiusM),
    [lat, lng, radiusM],
  );
  return <MapSource id={mapSource.approxFix} data={data} layers={layers} />;
}
