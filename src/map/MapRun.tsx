import { useEffect } from 'react';
import { useAlbumPicturesAhead } from '@/collection/album/useAlbumPicturesAhead';
import { useLocating } from '@/position/useGeolocation';
import { scanAction } from '@/scan/scanActions';
import { scanOutcome } from './explore/scanRoadActions';
import { useLateReports, usePointReadyHaptic, useWelcomeLine } from './explore/useMapFeedback';
import { useMapPointsLoader } from './explore/useMapPointsLoader';
import { usePicturePrefetch } from './explore/usePicturePrefetch';
import { useProximityAlerts } from './explore/useProximityAlerts';

/**
 * Finds the player, loads the points around them, and takes what scans bring, for as long as a map tab
 * is mounted. It draws nothing, so that the pieces of the tab are drawn only with what they read.
 */
export function MapRun() {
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
