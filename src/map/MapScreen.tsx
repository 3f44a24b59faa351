import { useCallback, useRef, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useGuestWallKnown } from '@/asks/guestWallStore';
import { BadgeUpHost } from '@/badges/BadgeUpHost';
import { ScanResultModal } from '@/find/ScanResultModal';
import { Screen } from '@/foundation/ui/Screen';
import { SaveAlbumAskHost } from '@/signIn/SaveAlbumAskHost';
import { mapDockLayout } from '@/tokens/dock';
import { useWalkStateOnFocus } from '@/walks/walkStateQuery';
import { useMainButton } from './explore/useMainButton';
import { useMapActions } from './explore/useMapActions';
import { useMapExploration } from './explore/useMapExploration';
import {
  useFlagAppear,
  usePointReadyHaptic,
  useRevivalFlash,
  useTooFarToast,
  useWelcomeLine,
} from './explore/useMapFeedback';
import { useMapRoute } from './explore/useMapRoute';
import { usePointSelection } from './explore/usePointSelection';
import { useScanRoad } from './explore/useScanRoad';
import { MapCtaButton } from './hud/MapCtaButton';
import { MapKeySlot } from './hud/MapKeySlot';
import { MapPointActionSheet } from './sheet/MapPointActionSheet';
import { ScanReadingRow } from './sheet/ScanReadingRow';
import { MapArea, useMapBody } from './view/MapArea';

/** Until the sweep scene is here, every scan takes the short road: a sweep on the map itself. */
const fastScan = true;

/** The map tab, the game's home. */
export function MapScreen() {
  const dock = mapDockLayout(useSafeAreaInsets().bottom);
  const body = useMapBody();
  const explore = useMapExploration();
  const { nearestUnread, terrainScan } = explore;
  const road = useScanRoad(explore, fastScan);
  const button = useMainButton(explore, road.refusal, null);
  const walled = useGuestWallKnown();
  const { selectPoint, sheetPoint, routeLineOn, toggleRouteLine } = usePointSelection(
    explore,
    road,
  );

  const [sheet, setSheet] = useState({ id: '', height: 0 });

  const [waveToken, setWaveToken] = useState(0);
  const searchTerrain = useCallback(() => {
    setWaveToken((token) => token + 1);
    terrainScan.mutate();
  }, [terrainScan.mutate]);
  const { focusCamera, flyTo } = useMapRoute(explore, { selectPoint, searchTerrain });
  const actions = useMapActions(explore, road, button, { flyTo, searchTerrain });

  const hasMap = body !== 'missing' && body !== 'failed';
  const mapShown = hasMap && (explore.coords !== null || !explore.geoUnresolved);
  const scanning = road.busy || road.phase !== 'idle';
  // The map leads on to the next point once the player has seen what the scan has found.
  const shownStep = useRef(button.state);
  if (!scanning) shownStep.current = button.state;

  useWalkStateOnFocus();
  usePointReadyHaptic(explore, road.scene !== null);
  useWelcomeLine(explore.coords !== null && explore.me !== null);
  useTooFarToast(explore, sheetPoint === null);
  const revivalFlash = useRevivalFlash(explore);
  const flagAppear = useFlagAppear(explore);
  const next = explore.fixTrusted ? nearestUnread?.point : undefined;

  return (
    <Screen sheetInset={dock.tabBarTop}>
      <MapArea
        body={body}
        explore={explore}
        road={road}
        cta={shownStep.current}
        focusCamera={focusCamera}
        onSelectPoint={selectPoint}
        showRouteLine={routeLineOn && explore.selected !== null}
        terrainScanWaveToken={waveToken}
        revivalFlash={revivalFlash}
        flagAppear={flagAppear}
        pointSheetOpen={sheetPoint !== null}
        sheetHeight={sheet.id === sheetPoint?.id ? sheet.height : 0}
        hasHint={sheetPoint === null && Boolean(button.hint)}
      />
      {road.sweep && road.phase !== 'idle' && !sheetPoint && (
        <MapKeySlot>
          <ScanReadingRow phase={road.phase} startedAt={road.sweep.startedAt} />
        </MapKeySlot>
      )}
      {mapShown && !scanning && !sheetPoint && (
        <MapCtaButton
          label={button.label}
          hint={button.hint}
          refused={button.refused}
          accessibilityHint={button.accessibilityHint}
          icon={button.icon}
          active={button.active}
          pulsing={button.pulsing}
          onPress={actions.followButton}
        />
      )}
      {sheetPoint && (
        <MapPointActionSheet
          key={sheetPoint.id}
          selected={sheetPoint}
          reading={explore.selectedReading}
          canScan={explore.canScan}
          place={explore.selectedPlace}
          fixKnown={explore.fixTrusted}
          isScanPending={explore.scan.isPending}
          scanPhase={road.phase}
          sweepStartedAt={road.sweep?.startedAt ?? 0}
          onScan={actions.scanSelected}
          scanLocked={walled}
          onNext={next && next.id !== sheetPoint.id ? () => selectPoint(next.id) : undefined}
          onClose={() => explore.setSelectedId(null)}
          bottomInset={dock.tabBarTop}
          onHeight={(height) => setSheet({ id: sheetPoint.id, height })}
          routeLineVisible={routeLineOn}
          onToggleRouteLine={toggleRouteLine}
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
          actions.followButton();
        }}
      />
      <SaveAlbumAskHost suppressed={road.busy} />
      <BadgeUpHost />
    </Screen>
  );
}
