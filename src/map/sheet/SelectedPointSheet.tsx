import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useGuestWallKnown } from '@/asks/guestWallStore';
import { useScreenBackKey } from '@/foundation/ui/useBackHandler';
import type { MarkerPoint } from '@/points/reach';
import { usePlayerPosition } from '@/position/playerPositionStore';
import { useScanRequest } from '@/scan/scanRequestStore';
import { mapDockLayout } from '@/tokens/dock';
import { scanSelected, selectPoint } from '../explore/mapKeyActions';
import { useMapPoints } from '../explore/mapPointsStore';
import { useScanRun } from '../explore/scanRunStore';
import {
  setSelectedId,
  toggleRouteLine,
  useMapSelection,
  useSheetPoint,
} from '../explore/selectionStore';
import { useCanScan, useSelectedPlace, useSelectedReading } from '../explore/useSelectedSite';
import { MapPointActionSheet } from './MapPointActionSheet';

export function SelectedPointSheet() {
  const point = useSheetPoint();
  // The sheet is closed to show the route. The back button opens it again.
  const showsWay = useMapSelection(
    ({ selectedId, routePointId }) => routePointId !== null && routePointId === selectedId,
  );
  useScreenBackKey(toggleRouteLine, showsWay);
  return point && <OpenSheet key={point.id} point={point} />;
}

function OpenSheet({ point }: { point: MarkerPoint }) {
  const trusted = usePlayerPosition((place) => place.trusted);
  const nearest = useMapPoints((held) => held.nearestUnread?.point.id);
  const next = trusted && nearest !== point.id ? nearest : undefined;
  const { tabBarTop } = mapDockLayout(useSafeAreaInsets().bottom);
  return (
    <MapPointActionSheet
      selected={point}
      reading={useSelectedReading()}
      canScan={useCanScan()}
      place={useSelectedPlace()}
      fixKnown={trusted}
      isScanPending={useScanRequest((request) => request.isPending)}
      scanPhase={useScanRun((run) => run.phase)}
      sweepStartedAt={useScanRun((run) => run.sweep?.startedAt ?? 0)}
      onScan={scanSelected}
      scanLocked={useGuestWallKnown()}
      onNext={next === undefined ? undefined : () => selectPoint(next)}
      onClose={() => setSelectedId(null)}
      bottomInset={tabBarTop}
      onHeight={(height) => useMapSelection.setState({ sheet: { id: point.id, height } })}
      routeLineVisible={useMapSelection((selection) => selection.routeLineOn)}
      onToggleRouteLine={toggleRouteLine}
    />
  );
}
