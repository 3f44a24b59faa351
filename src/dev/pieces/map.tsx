import { type ReactElement, useState } from 'react';
import { View } from 'react-native';
import { MapScreenMapBody } from '@/map/view/MapScreenMapBody';
import { resolveMapStyle } from '@/map/view/resolveMapStyle';
import type { MarkerPoint } from '@/points/reach';
import { testPaleo, testPoint, testReading, testRefresh } from '@/points/testPoint';
import { Case } from '../Case';

/** Far enough south that no two signs merge in the first view. */
const player = { lat: 43.77, lng: 11.25 };
const step = { lat: 0.0011, lng: 0.0014 };
const columns = 5;
const first = { north: 1.5, west: 2 };

const flag = { state: 'me', month: null, showYear: false, mapFlag: true } as const;
const revived = testRefresh({ available: true, revivalReason: 'rain' });
const found = testPaleo({ hasConfirmedNearby: true });
const read = { readState: 'COMPLETED' } as const;
const tidal = { reading: testReading('OPEN', { tidal: true }) };

/** Every kind of sign, in rows. */
const kinds: Partial<MarkerPoint>[] = [
  {},
  { readState: 'OPEN' },
  read,
  { paleo: testPaleo({ hasGeology: false }) },
  { paleo: null },
  { paleo: found },
  { paleo: found, readState: 'OPEN' },
  { paleo: found, ...read },
  { ...read, refresh: revived },
  { ...read, refresh: testRefresh({ available: true, revivalReason: 'frost' }) },
  { ...read, refresh: testRefresh({ available: true, revivalReason: 'walk' }) },
  { ...read, refresh: testRefresh({ available: true }) },
  tidal,
  { firstFinder: flag },
  { ...read, firstFinder: flag },
  { paleo: found, ...tidal, ...read, refresh: revived, firstFinder: flag },
  { paleo: found, ...tidal, ...read, refresh: revived, firstFinder: flag },
  { paleo: testPaleo({ epochKey: 'CRETACEOUS' }) },
  { placement: 'TERRAIN', radiusMeters: 60 },
  { placement: 'TERRAIN', radiusMeters: 60, paleo: found },
];
const points = kinds.map((kind, i) =>
  testPoint(`kind-${i}`, {
    ...kind,
    lat: player.lat + (first.north - Math.floor(i / columns)) * step.lat,
    lng: player.lng + ((i % columns) - first.west) * step.lng,
  }),
);
const goals = new Set(['kind-15']);
const region = {
  latitude: player.lat,
  longitude: player.lng,
  latitudeDelta: 0.01,
  longitudeDelta: 0.01,
};

/** The map with every kind of sign. A press selects one. */
function Signs() {
  const [selected, setSelected] = useState<string | null>(null);
  return (
    <View style={{ flex: 1 }}>
      <MapScreenMapBody
        coords={player}
        regionLike={region}
        mapStyle={resolveMapStyle('en')}
        scanZoneFeature={null}
        scanZoneMinZoom={0}
        points={points}
        targetId={selected}
        goalPointIds={goals}
        selectedId={selected}
        selectedCoords={null}
        showRouteLine={false}
        onSelectPoint={setSelected}
        playerHeadingDeg={0}
        hasPreciseFix
        approxFixRadiusM={null}
        routeFixTrusted={false}
        adminScanRangeM={null}
      />
    </View>
  );
}

export const map: Record<string, ReactElement> = {
  signs: (
    <Case>
      <Signs />
    </Case>
  ),
};
