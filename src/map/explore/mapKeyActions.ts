import { ctaWallRetry, scanRetry } from '@/asks/guestWall';
import { guestWallKnown } from '@/asks/guestWallStore';
import type { LatLng } from '@/contract/calls';
import { isScreenReaderOn } from '@/foundation/screenReader';
import { soundUiTick } from '@/foundation/sounds';
import { useOnboardingHandoff } from '@/guidance/onboarding/onboardingHandoffStore';
import { monotonicNow } from '@/platform/clock/clock';
import { HERE_POINT_ID } from '@/points/mainButton';
import type { MarkerPoint } from '@/points/reach';
import { usePlayerPosition } from '@/position/playerPositionStore';
import { requestGeoPermission } from '@/position/useGeolocation';
import { type LoginRetry, openLoginWall } from '@/session/loginWall';
import { ctaRefusalApplies } from './ctaRefusal';
import { useMainStep } from './mainStepStore';
import { mapPointsLoader } from './mapPointsActions';
import { useMapPoints } from './mapPointsStore';
import { flyTo } from './mapRequestsStore';
import { markerPoint } from './markerPointsStore';
import { startScan } from './scanFlowActions';
import { useScanRun } from './scanRunStore';
import { hideSheetOf, setSelectedId, useMapSelection, useSelectedPoint } from './selectionStore';
import { searchTerrain } from './terrainSearchActions';

export function selectPoint(id: string | null): void {
  useMapSelection.setState({ routePointId: null });
  hideSheetOf(null);
  if (id !== null) soundUiTick();
  setSelectedId(id);
}

export function selectNearestUnread(): void {
  const id = useMapPoints.getState().nearestUnread?.point.id;
  if (id !== undefined) selectPoint(id);
}

function scanHere(): void {
  const { coords } = usePlayerPosition.getState();
  if (coords) startScan(pointHere(coords));
}

export function scanAfterSignIn({ params }: LoginRetry) {
  if (params.here === true) return scanHere();
  const selected = useSelectedPoint.getState();
  const scene = useScanRun.getState().scene;
  const point = markerPoint(params.mapPointId) ?? scene?.point ?? selected;
  if (point) startScan(point.id === selected?.id ? undefined : point);
}

export function scanSelected(): void {
  const selected = useSelectedPoint.getState();
  if (selected && guestWallKnown()) openLoginWall(scanRetry(selected.id));
  else startScan();
}

export function followButton() {
  const step = useMainStep.getState();
  // This press replaces a pending first move from the introduction. Asking for the precise position
  // does not, because the first move needs it.
  if (step.kind !== 'approximate') useOnboardingHandoff.getState().clear();
  if (ctaRefusalApplies(useScanRun.getState().refusal, step, monotonicNow())?.blocked) return;
  const wallRetry = guestWallKnown() ? ctaWallRetry(step) : null;
  if (wallRetry) return openLoginWall(wallRetry);
  switch (step.kind) {
    case 'firstScanHere':
      return scanHere();
    case 'revivedInRange':
    case 'unreadInRange': {
      const point = markerPoint(step.pointId);
      return point && startScan(point);
    }
    case 'noPermission':
    case 'approximate':
      return requestGeoPermission();
    case 'offline':
      return mapPointsLoader.load();
    case 'readHere':
    case 'toPoint': {
      const point = markerPoint(step.targetId);
      if (!point) return;
      // A player with a screen reader would not notice that the map moves.
      if (isScreenReaderOn()) return selectPoint(point.id);
      soundUiTick();
      return flyTo(point);
    }
    case 'findPoints':
      void searchTerrain();
  }
}

/** The ground underfoot as a pseudo point. */
const pointHere = ({ lat, lng }: LatLng): MarkerPoint => ({
  lat,
  lng,
  id: HERE_POINT_ID,
  placement: 'UNKNOWN',
  radiusMeters: 0,
  distanceMeters: 0,
  inRange: true,
  location: null,
  paleo: null,
  reading: null,
  refresh: null,
  preview: null,
  readState: 'NOT_STARTED',
});
