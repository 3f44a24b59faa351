import { useEffect } from 'react';
import { useScanRequest } from '@/scan/scanRequestStore';
import { ScanSceneHost } from '@/scan/sweep/ScanSceneHost';
import { offerScenes, scanScene } from './explore/scanRoadActions';
import { useScanRun } from './explore/scanRunStore';

/** The scene in which a scan is played. Without it on the screen, every scan takes the short road. */
export function ScanScene() {
  useEffect(() => offerScenes(), []);
  const scene = useScanRun((run) => run.scene);
  const result = useScanRun((run) => run.lastScanResult);
  const failure = useScanRequest((request) => request.lastFailure);
  if (!scene) return null;
  return (
    <ScanSceneHost
      key={`${scene.point.id} ${scene.generation}`}
      point={scene.point}
      result={result}
      scanFailed={failure !== null}
      scanFailure={failure}
      {...scanScene}
    />
  );
}
