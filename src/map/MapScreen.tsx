import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BadgeUpHost } from '@/badges/BadgeUpHost';
import { ScanResultModal } from '@/find/ScanResultModal';
import { soundUiTick } from '@/foundation/sounds';
import { mapDockLayout } from '@/foundation/tokens/dock';
import { colors } from '@/foundation/tokens/palette';
import { guestWallKnown, scanRetry, useGuestWallKnown } from '@/guidance/guestWall';
import { SaveAlbumAskHost } from '@/guidance/SaveAlbumAskHost';
import { GlossaryHost } from '@/i18n/GlossaryHost';
import { openLoginWall, useLoginRetryHandler } from '@/session/loginWall';
import { HERE_POINT_ID } from './explore/mainButton';
import type { MarkerPoint } from './explore/reach';
import { useMainButton } from './explore/useMainButton';
import { type MapExplorationState, useMapExploration } from './explore/useMapExploration';
import {
  useFlagAppear,
  usePointReadyHaptic,
  useRevivalFlash,
  useTooFarToast,
  useWelcomeLine,
} from './explore/useMapFeedback';
import { useMapRoute } from './explore/useMapRoute';
import { useScanRoad } from './explore/useScanRoad';
import { MapCtaButton } from './hud/MapCtaButton';
import { MapPointActionSheet } from './sheet/MapPointActionSheet';
import { MapArea } from './view/MapArea';

/** Until the sweep scene is here, every scan takes the short road: a sweep on the map itself. */
const fastScan = true;

/** The ground under the player's feet, as a point of its own. */
function pointHere({ coords }: MapExplorationState): MarkerPoint | null {
  if (!coords) return null;
  return {
    ...coords,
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
  };
}

/** The map tab, the game's home. */
export function MapScreen() {
  const dock = mapDockLayout(useSafeAreaInsets().bottom);
  const explore = useMapExploration();
  const road = useScanRoad(explore, fastScan);
  const button = useMainButton(explore, road.refusal, null);
  const walled = useGuestWallKnown();
  const [routePointId, setRoutePointId] = useState<string | null>(null);
  const [routeLineOn, setRouteLineOn] = useState(false);
  const [waveToken, setWaveToken] = useState(0);

  const { selected, nearestUnread, setSelectedId, terrainScan } = explore;
  const { showSheetAgain, startScan } = road;

  const selectPoint = useCallback(
    (id: string | null) => {
      setRoutePointId(null);
      showSheetAgain();
      if (id !== null) soundUiTick();
      setSelectedId(id);
    },
    [setSelectedId, showSheetAgain],
  );
  const searchTerrain = useCallback(() => {
    setWaveToken((token) => token + 1);
    terrainScan.mutate();
  }, [terrainScan.mutate]);
  const { focusCamera, flyTo } = useMapRoute(explore, { selectPoint, searchTerrain });

  usePointReadyHaptic(explore, road.scene !== null);
  useWelcomeLine(explore.coords !== null && explore.me !== null);
  const revivalFlash = useRevivalFlash(explore);
  const flagAppear = useFlagAppear(explore);

  const pointOf = (id: string) => explore.mapPointsForMapMarkers.find((point) => point.id === id);

  const followButton = () => {
    const { state, blocked, wallRetry } = button;
    if (blocked) return;
    if (wallRetry) return openLoginWall(wallRetry);
    switch (state.kind) {
      case 'firstScanHere':
        return startScan(pointHere(explore) ?? undefined);
      case 'revivedInRange':
      case 'unreadInRange': {
        const point = pointOf(state.pointId);
        return point && startScan(point);
      }
      case 'noPermission':
        return explore.requestGeoPermission();
      case 'offline':
        return explore.refreshMapItems();
      case 'readHere':
      case 'toPoint': {
        const point = pointOf(state.targetId);
        if (!point) return;
        soundUiTick();
        return flyTo(point);
      }
      case 'findPoints':
        if (explore.canTerrainScan) searchTerrain();
    }
  };

  useLoginRetryHandler('scanPoint', ({ params }) => {
    const id = params.mapPointId;
    const named = typeof id === 'string' ? pointOf(id) : undefined;
    const point =
      params.here === true ? pointHere(explore) : (named ?? road.scene?.point ?? selected);
    if (point) startScan(point.id === selected?.id ? undefined : point);
  });

  const scanSelected = () => {
    if (selected && guestWallKnown()) openLoginWall(scanRetry(selected.id));
    else startScan();
  };

  const sheetAway = selected?.id === routePointId || selected?.id === road.hiddenSheetId;
  const sheetOpen = selected !== null && !sheetAway;
  useTooFarToast(explore, !sheetOpen);
  const next = nearestUnread?.point;
  const located = explore.coords !== null;
  const mapShown = located || !explore.geoUnresolved;

  return (
    <View style={styles.screen}>
      <MapArea
        explore={explore}
        road={road}
        cta={button.state}
        focusCamera={focusCamera}
        onSelectPoint={selectPoint}
        showRouteLine={routeLineOn && selected !== null}
        terrainScanWaveToken={waveToken}
        revivalFlash={revivalFlash}
        flagAppear={flagAppear}
        pointSheetOpen={sheetOpen}
      />
      {mapShown && !road.busy && road.phase === 'idle' && !sheetOpen && (
        <MapCtaButton
          label={button.label}
          hint={button.hint}
          accessibilityHint={button.accessibilityHint}
          icon={button.icon}
          active={button.active}
          pulsing={button.pulsing}
          onPress={followButton}
        />
      )}
      {sheetOpen && (
        <MapPointActionSheet
          key={selected.id}
          selected={selected}
          reading={explore.selectedReading}
          canScan={explore.canScan}
          place={explore.selectedPlace}
          fixKnown={explore.fixTrusted}
          isScanPending={explore.scan.isPending}
          scanPhase={road.phase}
          sweepStartedAt={road.sweep?.startedAt ?? 0}
          onScan={scanSelected}
          scanLocked={walled}
          onNext={
            explore.fixTrusted && next && next.id !== selected.id
              ? () => selectPoint(next.id)
              : undefined
          }
          onClose={() => {
            setRouteLineOn(false);
            setRoutePointId(null);
            setSelectedId(null);
          }}
          bottomInset={dock.tabBarTop}
          routeLineVisible={routeLineOn}
          onToggleRouteLine={() => {
            setRoutePointId(routeLineOn ? null : selected.id);
            setRouteLineOn(!routeLineOn);
          }}
        />
      )}
      <ScanResultModal
        visible={road.report !== null}
        result={road.report?.result ?? null}
        ctaState={button.state}
        findShownInScene={road.report?.findShown}
        chargeShownInScene={road.report?.chargeShown}
        onShown={road.reportShown}
        onClose={road.closeReport}
        onFollowCta={() => {
          road.closeReport();
          followButton();
        }}
      />
      <GlossaryHost bottomInset={dock.tabBarTop} />
      <SaveAlbumAskHost suppressed={road.busy} />
      <BadgeUpHost />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.bg } });
