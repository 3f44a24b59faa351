import { type ComponentType, useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { relaxedRangeM, useRelaxedRangeStore } from '@/api/stores/relaxedRangeStore';
import { useScannerState } from '@/api/stores/scannerStore';
import type { LatLng } from '@/contract/calls';
import { Status } from '@/foundation/ui/Status';
import { describeError, logWalk } from '@/foundation/walkLog';
import { useLang } from '@/i18n/localeStore';
import { hasMap } from '@/platform/map/mapSupport';
import { approxFixRadiusM } from '@/points/geo';
import type { PlayerPosition } from '@/position/playerPositionStore';
import { retryGeoIpApprox } from '@/position/useGeolocation';
import { usePositionInView } from '@/position/usePositionInView';
import { colors } from '@/tokens/palette';
import { useSteadyMainStep } from '../explore/mainStepStore';
import { selectPoint } from '../explore/mapKeyActions';
import { useMapPoints } from '../explore/mapPointsStore';
import { useMapRequests } from '../explore/mapRequestsStore';
import { useMarkerPoints } from '../explore/markerPointsStore';
import { coversMap, useScanRun } from '../explore/scanRunStore';
import { useMapSelection, useSelectedPoint, useSheetPoint } from '../explore/selectionStore';
import { useAfterFirstPoints } from '../explore/useAfterFirstPoints';
import { useFrozenDuringScan } from '../explore/useFrozenDuringScan';
import { useMainButton } from '../explore/useMainButton';
import { useGoalPoints } from '../goal/goalPointsStore';
import type { MapBodyProps } from './mapBodyProps';
import {
  pointScanSweepOf,
  regionAround,
  scanZoneMinZoomOf,
  scanZoneOf,
  targetIdOf,
} from './mapInputs';
import { resolveMapStyle } from './resolveMapStyle';
import { useHintTop } from './useMapFrame';

type Touched = Pick<MapBodyProps, 'onMapTouch'>;

export function MapArea({ body, onMapTouch }: Touched & { body: MapBody }) {
  const { t } = useTranslation();
  // Each render of the map behind a scan's scene would make the probe lag behind the finger.
  const inScene = useScanRun((run) => run.scene !== null);
  const place = usePositionInView((held) => held, inScene);
  const { coords, unresolved } = place;
  if (body === 'missing') return <Status kind="empty" text={t('map.mapNativeUnavailable')} />;
  if (body === 'failed') return <Status kind="empty" text={t('map.mapRequireFailed')} />;
  if (!coords && unresolved) return <PlaceUnknown />;
  if (!coords || body === 'loading') return <View style={styles.ground} />;
  return <PlacedMap place={place} coords={coords} Body={body} onMapTouch={onMapTouch} />;
}

/** Ends above the main button and its hint. */
function PlaceUnknown() {
  const { t } = useTranslation();
  return (
    <Status
      kind="failed"
      style={{ paddingBottom: useHintTop() }}
      text={t('geo.ipFailedBody')}
      retryLabel={t('geo.retryIp')}
      onRetry={retryGeoIpApprox}
    />
  );
}

type PlacedMapProps = Touched & {
  place: PlayerPosition;
  coords: LatLng;
  Body: ComponentType<MapBodyProps>;
};

/** Derives the map's props from the stores of the map tab. */
function PlacedMap({ place, coords, Body, onMapTouch }: PlacedMapProps) {
  const { fixMeta, trusted } = place;
  const areaRadiusM = approxFixRadiusM(fixMeta);
  const terrainRadii = useMapPoints((held) => held.terrainRadii);
  const peerPulses = useMapPoints((held) => held.peerPulses);
  const viewRadiusM = useScannerState()?.viewRadiusM ?? null;
  const requests = useMapRequests();
  const selected = useSelectedPoint();
  const { selectedId, routeLineOn, sheet } = useMapSelection();
  const sheetId = useSheetPoint((point) => point?.id ?? null);
  // Lead to the next point only after the player has seen the scan's report.
  const step = useFrozenDuringScan(useSteadyMainStep());
  const { hint } = useMainButton();
  const phase = useScanRun((run) => run.phase);
  const sweep = useScanRun((run) => run.sweep);
  const lang = useLang();
  const zone = useMemo(
    () => ({ scanZoneFeature: scanZoneOf(selected), scanZoneMinZoom: scanZoneMinZoomOf(selected) }),
    [selected],
  );
  const region = useMemo(() => regionAround(coords), [coords]);
  return (
    <Body
      {...requests}
      {...zone}
      coords={coords}
      regionLike={region}
      mapStyle={resolveMapStyle(lang)}
      scanZoneLatched={phase === 'latch'}
      points={useMarkerPoints()}
      targetId={targetIdOf(selectedId, step)}
      selectedId={selectedId}
      selectedCoords={selected}
      onSelectPoint={selectPoint}
      showRouteLine={routeLineOn && selected !== null}
      playerHeadingDeg={fixMeta?.headingDeg ?? null}
      hasPreciseFix={fixMeta !== null && areaRadiusM === null}
      approxFixRadiusM={areaRadiusM}
      routeFixTrusted={trusted}
      adminScanRangeM={useRelaxedRangeStore(relaxedRangeM)}
      terrainScanRadiusM={terrainRadii?.radiusM ?? viewRadiusM}
      terrainScanPreviousRadiusM={terrainRadii?.previousRadiusM ?? null}
      peerTerrainPulses={peerPulses}
      pointScanSweep={pointScanSweepOf(sweep)}
      signalHold={useScanRun(coversMap)}
      pointSheetOpen={sheetId !== null}
      sheetHeight={sheet && sheet.id === sheetId ? sheet.height : 0}
      hasHint={sheetId === null && Boolean(hint)}
      goalPointIds={useGoalPoints((goal) => goal.ringPointIds)}
      whereToLookFit={useGoalPoints((goal) => goal.fit)}
      onMapTouch={onMapTouch}
    />
  );
}

/** "missing": this build has no map. */
type MapBody = ComponentType<MapBodyProps> | 'loading' | 'missing' | 'failed';

let loaded: MapBody | null = null;

function loadBody(): MapBody {
  try {
    return require('./MapScreenMapBody').MapScreenMapBody;
  } catch (error) {
    logWalk('map', `body not loaded: ${describeError(error)}`);
    return 'failed';
  }
}

/** How long the map code waits for the first points, so that a fast response is rendered first. */
const bodyAfterMs = 200;

/**
 * Loads the map component, which is large and blocks the JavaScript thread. So it starts when the
 * main button can be pressed, or while the first request is still pending.
 */
export function useMapBody(): MapBody {
  const [body, setBody] = useState<MapBody>(() => loaded ?? (hasMap() ? 'loading' : 'missing'));
  const isTime = useAfterFirstPoints(bodyAfterMs);
  useEffect(() => {
    if (body !== 'loading' || !isTime) return;
    loaded ??= loadBody();
    // Wrapped, because a state setter would call the component as an updater function.
    setBody(() => loaded as MapBody);
  }, [body, isTime]);
  return body;
}

const styles = StyleSheet.create({ ground: { flex: 1, backgroundColor: colors.bg } });
