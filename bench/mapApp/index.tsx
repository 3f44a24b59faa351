import { MapScreenMapBody } from '@/map/view/MapScreenMapBody';
import { resolveMapStyle } from '@/map/view/resolveMapStyle';
import { useStrongSignalsStore } from '@/map/view/signals/strongSignalsStore';
import { crowd, crowdRegion, player, sweep } from './crowd';

const nothing = () => {};

/** The game's own map with all points, during a scan. */
export default function OwnMap() {
  // The map accepts no new signals during a scan, so start the scan after they are shown.
  const hasSignals = useStrongSignalsStore(({ shown }) => shown.length > 0);
  return (
    <MapScreenMapBody
      coords={player}
      regionLike={crowdRegion}
      mapStyle={resolveMapStyle('en')}
      scanZoneFeature={null}
      scanZoneMinZoom={0}
      points={crowd}
      targetId={null}
      selectedId={null}
      selectedCoords={null}
      showRouteLine={false}
      onSelectPoint={nothing}
      playerHeadingDeg={90}
      hasPreciseFix
      approxFixRadiusM={null}
      routeFixTrusted={false}
      adminScanRangeM={null}
      pointScanSweep={hasSignals ? sweep : null}
    />
  );
}
