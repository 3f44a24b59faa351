import { useIsFocused } from 'expo-router';
import { Fragment, useMemo, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { TerrainPulse } from '@/contract/mapPoints';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { useScreenReader } from '@/foundation/screenReader';
import { Status } from '@/foundation/ui/Status';
import { config } from '@/platform/config';
import { MapCanvas } from '@/platform/map/MapCanvas';
import { MapImages } from '@/platform/map/MapImages';
import type { MapHandle } from '@/platform/map/mapTypes';
import { isValidPosition, MAP_ZOOM_MAX, MAP_ZOOM_MIN } from '@/points/geo';
import { mapRoute } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { AreaFields } from './AreaFields';
import { MAP_ANCHOR } from './baseStyle';
import { mapDrawOrder } from './drawOrder';
import { FootRoute, RouteChip } from './FootRoutes';
import { HintGround } from './HintGround';
import { MapControls } from './MapControls';
import type { MapBodyProps } from './mapBodyProps';
import { fieldZoomOf } from './mapSigns';
import { PlayerMarker } from './PlayerMarker';
import { PointHalos } from './PointHalos';
import { PointSigns } from './PointSigns';
import { RevivalFlashRing } from './RevivalFlashRing';
import { ScanSweep } from './ScanSweep';
import { ScanZone } from './ScanZone';
import { SignalEdgePips } from './signals/SignalEdgePips';
import { StrongSignalSource } from './signals/StrongSignalSource';
import { useStrongSignals } from './signals/useStrongSignals';
import { signPress } from './signPress';
import { useMapRoutes } from './useFootRoute';
import { noImages, useGlyphImages } from './useGlyphImages';
import { useMapCamera } from './useMapCamera';
import { useMapFrame } from './useMapFrame';
import { useMapSigns } from './useMapSigns';
import { useMapTouches } from './useMapTouches';
import { useMapView } from './useMapView';
import { pathChipLngLat } from './viewGeometry';
import { FlagAppearance } from './waves/FlagAppearance';
import { PeerTerrainWaves } from './waves/PeerTerrainWaves';
import { TerrainSearchWave } from './waves/TerrainSearchWave';
import { useFlagAppearance } from './waves/useFlagAppearance';
import { useTerrainSearchRun } from './waves/useTerrainSearchRun';

const noPulses: readonly TerrainPulse[] = [];

export function MapScreenMapBody(props: MapBodyProps) {
  const { coords, mapStyle, points, targetId, approxFixRadiusM, signalHold = false } = props;
  const { terrainScanRadiusM = null } = props;
  const { t } = useTranslation();
  const map = useRef<MapHandle>(null);
  const reduceMotion = useReduceMotion();
  const screenReader = useScreenReader();
  const focused = useIsFocused();
  const images = useGlyphImages();

  const frame = useMapFrame(props);
  const fieldZoom = useMemo(() => fieldZoomOf(points), [points]);
  const view = useMapView({ ...props, ...frame, fieldZoom });
  const { viewport, styleLoad, clusterStep } = view;
  const isReady = styleLoad > 0;
  const { signs, index, unmerged, areas, breathing } = useMapSigns({ ...props, ...view });
  const target = signs.find(({ point }) => point.id === targetId)?.point ?? null;
  // Strong signals stay unchanged until the player has seen the scan's report.
  const hold = !isReady || !images || signalHold || Boolean(props.pointScanSweep);
  const signals = useStrongSignals({ signs, points, hold, reduceMotion });
  const { run: flagRun, appearingFlagId } = useFlagAppearance({
    flag: props.flagAppear ?? null,
    unmerged,
    hold,
    reduceMotion,
  });

  const isPlaced = isValidPosition(coords);
  const { distanceM, isOnTarget, selectionPath, route } = useMapRoutes(props, target, isReady);
  const chipPlace = route && pathChipLngLat(route, view.zoom, mapRoute.chipMaxOffset);

  const camera = useMapCamera({ ...props, ...frame, map, viewport, styleLoad, target, route });
  const { showRange } = camera;
  const search = useTerrainSearchRun({
    ...props,
    ...frame,
    isReady,
    viewport,
    reduceMotion,
    showRange,
  });
  const { onSelectPoint } = props;
  const press = useMemo(
    () => signPress(index, camera, onSelectPoint),
    [index, camera, onSelectPoint],
  );

  const touches = useMapTouches(map, view.regionEvents, () => {
    camera.stay();
    props.onMapTouch?.();
  });

  return (
    <View style={styles.body} onLayout={view.onLayout}>
      <View style={styles.map} {...touches} aria-hidden={screenReader}>
        <MapCanvas
          ref={map}
          mapStyle={mapStyle.mapStyle}
          drawOrder={mapDrawOrder}
          groundAnchor={mapStyle.hasAnchors ? MAP_ANCHOR.overlay : undefined}
          initialView={
            isPlaced ? { center: [coords.lng, coords.lat], zoom: frame.followZoom } : undefined
          }
          minZoom={MAP_ZOOM_MIN}
          maxZoom={MAP_ZOOM_MAX}
          urlRewrite={config.mapUrlRewrite}
          covered={!focused || signalHold}
          fallback={<Status kind="empty" text={t('map.webGlOff')} />}
          {...view.events}
        >
          <MapImages images={images ?? noImages} />
          {props.scanZoneFeature && (
            <ScanZone
              feature={props.scanZoneFeature}
              minZoom={props.scanZoneMinZoom}
              isLatched={props.scanZoneLatched === true && !reduceMotion}
            />
          )}
          {props.pointScanSweep && (
            <ScanSweep sweep={props.pointScanSweep} player={coords} reduceMotion={reduceMotion} />
          )}
          {selectionPath && <FootRoute line="route" path={selectionPath} />}
          <AreaFields
            signs={areas}
            fieldZoom={fieldZoom}
            viewport={viewport}
            reduceMotion={reduceMotion}
            onPress={press}
          />
          {breathing.length > 0 && (
            <PointHalos
              signs={breathing}
              index={index}
              unmerged={unmerged}
              viewport={viewport}
              reduceMotion={reduceMotion}
            />
          )}
          <FootRoute line="targetRoute" path={route} />
          {images && (
            // Mounts the signs again if their icons arrive late: MapLibre Native may leave out
            // icons that arrive after their signs.
            <Fragment key={images === noImages ? 'plain' : 'complete'}>
              <PointSigns
                signs={signs}
                index={index}
                clusterStep={clusterStep}
                fieldZoom={fieldZoom}
                countFont={mapStyle.countFont}
                appearingFlagId={appearingFlagId}
                onPress={press}
              />
              <StrongSignalSource
                entries={signals}
                viewport={viewport}
                reduceMotion={reduceMotion}
                onPress={press}
              />
            </Fragment>
          )}
          <PlayerMarker
            coords={coords}
            approxFixRadiusM={approxFixRadiusM}
            headingDeg={props.playerHeadingDeg}
            bearing={view.bearing}
            isOnTarget={isOnTarget}
          />
          <RevivalFlashRing flash={props.revivalFlash ?? null} reduceMotion={reduceMotion} />
          <FlagAppearance run={flagRun} />
          <PeerTerrainWaves
            pulses={props.peerTerrainPulses ?? noPulses}
            viewport={viewport}
            reduceMotion={reduceMotion}
          />
          <TerrainSearchWave
            run={search}
            radiusM={terrainScanRadiusM}
            previousRadiusM={props.terrainScanPreviousRadiusM ?? null}
            player={coords}
            viewport={viewport}
            bearing={view.bearing}
          />
          {chipPlace && target && (
            <RouteChip
              place={chipPlace}
              distanceM={distanceM}
              onPress={() => camera.fitPlayerAnd(target, false)}
            />
          )}
        </MapCanvas>
      </View>
      <HintGround visible={props.hasHint === true} top={frame.hintTop} />
      {isReady && (
        <SignalEdgePips
          entries={signals}
          map={map}
          viewport={viewport}
          player={coords}
          target={target}
          distanceAt={chipPlace}
          hidden={props.pointSheetOpen || search !== null}
          reduceMotion={reduceMotion}
          onPress={screenReader ? ({ pointId }) => onSelectPoint(pointId) : camera.showPlace}
        />
      )}
      {isReady && (
        <MapControls
          bearing={view.bearing}
          isPlayerAway={view.playerAway && isPlaced}
          adminScanRangeM={props.adminScanRangeM}
          camera={camera}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1, backgroundColor: colors.bg },
  map: { ...StyleSheet.absoluteFill, backgroundColor: colors.bg },
});
