import { useEffect } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Screen } from '@/foundation/ui/Screen';
import { useLoginRetryHandler } from '@/session/loginWall';
import { mapDockLayout } from '@/tokens/dock';
import { useWalkStateOnFocus } from '@/walks/walkStateQuery';
import { scanAfterSignIn } from './explore/mapKeyActions';
import { forgetMapRequests } from './explore/mapRequestsStore';
import { offerScenes } from './explore/scanRoadActions';
import { coversMap, useScanRun } from './explore/scanRunStore';
import { useAfterFirstPoints } from './explore/useAfterFirstPoints';
import { useFirstMove } from './explore/useFirstMove';
import { useHeldBadgeUps, useRevivalFlash, useScanSweepSound } from './explore/useMapFeedback';
import { useMapRoute } from './explore/useMapRoute';
import { MapKey } from './hud/MapKey';
import { NearestPoints } from './list/NearestPoints';
import { MapRun } from './MapRun';
import { useMapStage } from './useMapStage';
import { MapArea, useMapBody } from './view/MapArea';

const hudAfterMs = 200;
const overlaysAfterMs = 1000;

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
      {hasMap && <LaterHud />}
      <NearestPoints />
      {hasMap && <MapKey />}
      <LaterOverlays hasMap={hasMap} />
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
  // `ScanScene` draws them, and comes a moment later.
  useEffect(() => offerScenes(), []);
  useEffect(() => forgetMapRequests, []);
  return null;
}

/** It shows what only the server knows, which comes with the points or after them. */
function LaterHud() {
  if (!useAfterFirstPoints(hudAfterMs)) return null;
  const { MapHud } = require('./hud/MapHud') as typeof import('./hud/MapHud');
  return <MapHud />;
}

/** Nobody can open anything before: so its code keeps nobody waiting for the main key. */
function LaterOverlays({ hasMap }: { hasMap: boolean }) {
  const isTime = useAfterFirstPoints(overlaysAfterMs);
  const isAsked = useScanRun(coversMap);
  if (!isTime && !isAsked) return null;
  const { MapOverlays } = require('./MapOverlays') as typeof import('./MapOverlays');
  return <MapOverlays hasMap={hasMap} />;
}
