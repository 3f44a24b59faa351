import { usePositionInView } from '@/position/usePositionInView';
import { selectNearestUnread } from '../explore/mapKeyActions';
import { useMapPoints } from '../explore/mapPointsStore';
import { hasScanToShow, useScanRun } from '../explore/scanRunStore';
import { MapHud, type MapHudProps } from './MapHud';

/**
 * Connects the head-up display to the stores, so that a step or a scan does not re-render the map
 * tab.
 */
export function LiveMapHud({ weatherRef }: Pick<MapHudProps, 'weatherRef'>) {
  const lost = usePositionInView(({ coords, unresolved }) => !coords && unresolved);
  const at = usePositionInView(({ coords, trusted }) => (trusted ? coords : null));
  const offline = useMapPoints(({ networkDown }) => networkDown);
  const hold = useScanRun(hasScanToShow);
  if (lost) return null;
  return (
    <MapHud
      walkTaskAt={at}
      walkTaskOffline={offline}
      walkTaskHold={hold}
      weatherRef={weatherRef}
      onKitNearestPoint={selectNearestUnread}
    />
  );
}
