import { type ComponentType, type ReactNode, useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Text } from '@/foundation/ui/Text';
import { describeError, logWalk } from '@/foundation/walkLog';
import { useLocaleStore } from '@/i18n/localeStore';
import { hasMap } from '@/platform/map/mapSupport';
import { approxFixRadiusM, type LatLng } from '@/points/geo';
import type { MapCtaState } from '@/points/mainButton';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import type { MapExplorationState } from '../explore/useMapExploration';
import type { ScanRoad } from '../explore/useScanRoad';
import type { MapBodyProps } from './mapBodyProps';
import {
  pointScanSweepOf,
  regionAround,
  scanZoneMinZoomOf,
  scanZoneOf,
  targetIdOf,
} from './mapInputs';
import { resolveMapStyle } from './resolveMapStyle';

type Props = Pick<
  MapBodyProps,
  | 'focusCamera'
  | 'onSelectPoint'
  | 'showRouteLine'
  | 'terrainScanWaveToken'
  | 'revivalFlash'
  | 'flagAppear'
  | 'pointSheetOpen'
  | 'sheetHeight'
  | 'hasHint'
  | 'goalPointIds'
  | 'whereToLookFit'
  | 'onMapTouch'
> & { body: MapBody; explore: MapExplorationState; road: ScanRoad; cta: MapCtaState };

/** The map of the map tab, or what stands in its place while there is none. */
export function MapArea({ body, ...props }: Props) {
  const { t } = useTranslation();
  const { coords, geoUnresolved, retryGeoIpApprox } = props.explore;
  if (body === 'missing') return <Message text={t('map.mapNativeUnavailable')} />;
  if (body === 'failed') return <Message text={t('map.mapRequireFailed')} />;
  if (!coords && geoUnresolved) {
    return (
      <Message text={t('geo.ipFailedBody')}>
        <KeyButton variant="secondary" label={t('geo.retryIp')} onPress={retryGeoIpApprox} />
      </Message>
    );
  }
  if (!coords || body === 'loading') return <View style={styles.ground} />;
  return <PlacedMap {...props} coords={coords} Body={body} />;
}

/** Works out what the map shows from the state of the map tab. */
function PlacedMap({
  explore,
  road,
  cta,
  coords,
  Body,
  ...asked
}: Omit<Props, 'body'> & { coords: LatLng; Body: ComponentType<MapBodyProps> }) {
  const { selected, fixMeta } = explore;
  const lang = useLocaleStore((state) => state.lang);
  const zone = useMemo(
    () => ({ scanZoneFeature: scanZoneOf(selected), scanZoneMinZoom: scanZoneMinZoomOf(selected) }),
    [selected],
  );
  const region = useMemo(() => regionAround(coords), [coords]);
  const selectedCoords = useMemo(
    () =>
      selected && Number.isFinite(selected.lat) && Number.isFinite(selected.lng)
        ? { lat: selected.lat, lng: selected.lng }
        : null,
    [selected],
  );
  return (
    <Body
      {...asked}
      {...zone}
      coords={coords}
      regionLike={region}
      mapStyle={resolveMapStyle(lang)}
      scanZoneLatched={road.phase === 'latch'}
      points={explore.mapPointsForMapMarkers}
      targetId={targetIdOf(explore.selectedId, cta)}
      selectedId={explore.selectedId}
      selectedCoords={selectedCoords}
      playerHeadingDeg={fixMeta?.headingDeg ?? null}
      hasPreciseFix={fixMeta !== null && fixMeta.source !== 'ip'}
      approxFixRadiusM={approxFixRadiusM(fixMeta)}
      routeFixTrusted={explore.fixTrusted}
      adminScanRangeM={explore.activeRelaxedRangeM}
      terrainScanRadiusM={explore.terrainScanRadiusM}
      terrainScanPreviousRadiusM={explore.terrainScanPreviousRadiusM}
      peerTerrainPulses={explore.peerTerrainPulses}
      pointScanSweep={pointScanSweepOf(road.sweep)}
      signalHold={road.busy}
    />
  );
}

/** "missing": this build has no map. */
export type MapBody = ComponentType<MapBodyProps> | 'loading' | 'missing' | 'failed';

let loaded: MapBody | null = null;

function loadBody(): MapBody {
  try {
    return require('./MapScreenMapBody').MapScreenMapBody;
  } catch (error) {
    logWalk('map', `body not loaded: ${describeError(error)}`);
    return 'failed';
  }
}

/** The map itself is large: its code runs once, after the screen around it stands. */
export function useMapBody(): MapBody {
  const [body, setBody] = useState<MapBody>(() => loaded ?? (hasMap() ? 'loading' : 'missing'));
  useEffect(() => {
    if (body !== 'loading') return;
    loaded ??= loadBody();
    // A component is a function, which a state setter would call.
    setBody(() => loaded as MapBody);
  }, [body]);
  return body;
}

function Message({ text, children }: { text: string; children?: ReactNode }) {
  return (
    <View style={[styles.ground, styles.message]}>
      <Text style={styles.text}>{text}</Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: colors.bg },
  message: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.lg,
    paddingHorizontal: space.xxxl,
  },
  text: { ...type.body, color: colors.textMuted, textAlign: 'center' },
});
