import { useCallback, useEffect, useRef } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ErrorBoundary } from '@/foundation/ui/ErrorBoundary';
import { ErrorBoundaryPerChild } from '@/foundation/ui/ErrorBoundaryPerChild';
import { ErrorFallback } from '@/foundation/ui/ErrorFallback';
import { Screen } from '@/foundation/ui/Screen';
import { useLoginRetryHandler } from '@/session/loginWall';
import { mapDockLayout } from '@/tokens/dock';
import { useWalkStateOnFocus } from '@/walks/walkStateQuery';
import { scanAfterSignIn } from './explore/mapKeyActions';
import { forgetMapRequests } from './explore/mapRequestsStore';
import { offerScenes } from './explore/scanFlowActions';
import { coversMap, useScanRun } from './explore/scanRunStore';
import { useAfterFirstPoints } from './explore/useAfterFirstPoints';
import { useFirstMove } from './explore/useFirstMove';
import { useHeldBadgeUps, useRevivalFlash, useScanSweepSound } from './explore/useMapFeedback';
import { useMapRoute } from './explore/useMapRoute';
import { LiveMapHud } from './hud/LiveMapHud';
import type { MapHudProps } from './hud/MapHud';
import { MapMainButton } from './hud/MapMainButton';
import type { WeatherChipHandle } from './hud/MapWeatherChip';
import { NearestPoints } from './list/NearestPoints';
import { MapEffects } from './MapEffects';
import { MapOverlays } from './MapOverlays';
import { useReportMapState } from './useReportMapState';
import { MapArea, useMapBody } from './view/MapArea';

const hudAfterMs = 200;
const overlaysAfterMs = 1000;

/**
 * The map tab. Its parts read the stores in `explore` themselves, so that a new position, selection
 * or scan re-renders only the parts that show it.
 */
export function MapScreen() {
  const { tabBarTop } = mapDockLayout(useSafeAreaInsets().bottom);
  const body = useMapBody();
  const hasMap = body !== 'missing' && body !== 'failed';
  const weather = useRef<WeatherChipHandle>(null);
  const closeWeather = useCallback(() => weather.current?.close(), []);
  return (
    <Screen sheetInset={tabBarTop}>
      <ErrorBoundaryPerChild>
        <MapEffects />
        <MapScreenRun />
        <ErrorBoundary fallback={(retry) => <ErrorFallback onRetry={retry} />}>
          <MapArea body={body} onMapTouch={closeWeather} />
        </ErrorBoundary>
        <NearestPoints />
        {/* After the list, so that the HUD's explanations open on top of it. */}
        {hasMap && <LaterHud weatherRef={weather} />}
        {hasMap && <MapMainButton />}
        <LaterOverlays hasMap={hasMap} />
      </ErrorBoundaryPerChild>
    </Screen>
  );
}

/** Hooks that run while the map is mounted and render nothing. */
function MapScreenRun() {
  useWalkStateOnFocus();
  useMapRoute();
  useFirstMove();
  useLoginRetryHandler('scanPoint', scanAfterSignIn);
  useRevivalFlash();
  useScanSweepSound();
  useReportMapState();
  useHeldBadgeUps();
  // `ScanScene` renders the scenes. It is mounted a little later.
  useEffect(() => offerScenes(), []);
  useEffect(() => forgetMapRequests, []);
  return null;
}

/** Mounts the HUD after the first points have loaded: it shows only data from the server. */
function LaterHud(props: Pick<MapHudProps, 'weatherRef'>) {
  return useAfterFirstPoints(hudAfterMs) ? <LiveMapHud {...props} /> : null;
}

/**
 * No overlay can open before the first points arrive. Loading this code later makes the main button
 * usable sooner.
 */
function LaterOverlays({ hasMap }: { hasMap: boolean }) {
  const isTime = useAfterFirstPoints(overlaysAfterMs);
  const isAsked = useScanRun(coversMap);
  return isTime || isAsked ? <MapOverlays hasMap={hasMap} /> : null;
}
