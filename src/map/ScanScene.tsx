import { Boundary } from '@/foundation/ui/Boundary';
import { useScanRequest } from '@/scan/scanRequestStore';
import { ScanSceneHost } from '@/scan/sweep/ScanSceneHost';
import { scanScene } from './explore/scanRoadActions';
import { useScanRun } from './explore/scanRunStore';

/** The scene in which a scan is played. */
export function ScanScene() {
  const scene = useScanRun((run) => run.scene);
  const result = useScanRun((run) => run.lastScanResult);
  const failure = useScanRequest((request) => request.lastFailure);
  if (!scene) return null;
  return (
    <Boundary key={`${scene.point.id} ${scene.generation}`} onFault={scanScene.onClose}>
      <ScanSceneHost
        point={scene.point}
        result={result}
        scanFailed={failure !== null}
        scanFailure={failure}
        {...scanScene}
      />
    </Boundary>
  );
}
