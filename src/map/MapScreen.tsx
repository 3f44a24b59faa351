import { useEffect } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BadgeUpHost } from '@/badges/BadgeUpHost';
import { Screen } from '@/foundation/ui/Screen';
import { useLoginRetryHandler } from '@/session/loginWall';
import { SaveAlbumAskHost } from '@/signIn/SaveAlbumAskHost';
import { mapDockLayout } from '@/tokens/dock';
import { useWalkStateOnFocus } from '@/walks/walkStateQuery';
import { scanAfterSignIn } from './explore/mapKeyActions';
import { forgetMapRequests } from './explore/mapRequestsStore';
import { coversMap, useScanRun } from './explore/scanRunStore';
import { useFirstMove } from './explore/useFirstMove';
import { useHeldBadgeUps, useRevivalFlash, useScanSweepSound } from './explore/useMapFeedback';
import { useMapRoute } from './explore/useMapRoute';
import { WhereToLook } from './goal/WhereToLook';
import { MapHud } from './hud/MapHud';
import { MapKey } from './hud/MapKey';
import { NearestPoints } from './list/NearestPoints';
import { MapRun } from './MapRun';
import { ScanReport } from './ScanReport';
import { ScanScene } from './ScanScene';
import { SelectedPointSheet } from './sheet/SelectedPointSheet';
import { useMapStage } from './useMapStage';
import { MapArea, useMapBody } from './view/MapArea';

/**
 * The map tab, the game's home. It only puts its pieces together: each reads what it shows from the
 * stores in `explore`, so that a step of the player, a selection or a scan draws no other piece again.
 */
export function MapScreen() {
  const { tabBarTop } = mapDockLayout(useSafeAreaInsets().bottom);
  const body = useMapBody();
  const hasMap = body !== 'missing' && body !== 'failed';
  return (
    <Screen sheetInset={tabBarTop}>
      <MapRun />
      <MapScreenRun />
      <MapArea body={body} />
      {hasMap && <MapHud />}
      <NearestPoints />
      {hasMap && <MapKey />}
      <SelectedPointSheet />
      {hasMap && <WhereToLook />}
      <ScanScene />
      <ScanReport />
      <SaveAlbumAsk />
      <BadgeUpHost />
    </Screen>
  );
}

/** What else runs while the map is there, without a picture of its own. */
function MapScreenRun() {
  useWalkStateOnFocus();
  useMapRoute();
  useFirstMove();
  useLoginRetryHandler('scanPoint', scanAfterSignIn);
  useRevivalFlash();
  useScanSweepSound();
  useMapStage();
  useHeldBadgeUps();
  useEffect(() => forgetMapRequests, []);
  return null;
}

const SaveAlbumAsk = () => <SaveAlbumAskHost suppressed={useScanRun(coversMap)} />;
