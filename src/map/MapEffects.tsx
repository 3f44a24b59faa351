import { useEffect } from 'react';
import { useAlbumPicturesAhead } from '@/collection/album/useAlbumPicturesAhead';
import { useLocating } from '@/position/useGeolocation';
import { scanAction } from '@/scan/scanActions';
import { scanOutcome } from './explore/scanFlowActions';
import { useLateReports, usePointReadyHaptic, useWelcomeLine } from './explore/useMapFeedback';
import { useMapPointsLoader } from './explore/useMapPointsLoader';
import { usePicturePrefetch } from './explore/usePicturePrefetch';
import { useProximityAlerts } from './explore/useProximityAlerts';

/**
 * Runs what a map tab needs while it is mounted: position, points, handling of scan results.
 * Renders nothing, so its updates do not re-render the tab.
 */
export function MapEffects() {
  useLocating();
  useMapPointsLoader();
  usePicturePrefetch();
  useAlbumPicturesAhead();
  useEffect(() => scanAction.listen(scanOutcome), []);
  usePointReadyHaptic();
  useProximityAlerts();
  useWelcomeLine();
  useLateReports();
  return null;
}
