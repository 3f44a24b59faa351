import type { LatLng } from '@/contract/calls';
import type { DevicePosition } from '@/platform/location/location';
import type { FixMeta } from '@/points/fix';

export type Located = { coords: LatLng; fixMeta: FixMeta };

const finite = (value: number | null) => (value !== null && Number.isFinite(value) ? value : null);

export function locatedBy(source: 'gps' | 'lastKnown', position: DevicePosition): Located {
  const { lat, lng, accuracyM, mocked } = position;
  const heading = finite(position.headingDeg);
  const headingDeg = heading !== null && heading >= 0 ? heading : null;
  return {
    coords: { lat, lng },
    fixMeta: { source, accuracyM: finite(accuracyM), mocked, headingDeg },
  };
}
