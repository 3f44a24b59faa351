import { Boundary } from '@/foundation/ui/Boundary';
import { useScanRequest } from '@/scan/scanRequestStore';
import { ScanSceneHost } from '@/scan/sweep/ScanSceneHost';
import { scanScene } from './explore/scanRoadActions';
import { useScanRun } from './explore/scanRunStore';

/** A scan whose scene cannot be drawn is made all the same. */
function scanOnMap(): void {
  scanScene.onFirstPass();
  scanScene.onClose();
}

/** The scene in which a scan is played. */
export function ScanScene() {
  const point = useScanRun((run) => run.scene?.point);
  const openedAt = useScanRun((run) => run.scene?.openedAt);
  const result = useScanRun((run) => run.lastScanResult);
  const failure = useScanRequest((request) => request.lastFailure);
  if (!point) return null;
  return (
    <Boundary key={`${point.id} ${openedAt}`} onFault={scanOnMap}>
      <ScanSceneHost
        point={point}
        result={result}
        scanFailed={failure !== null}
        scanFailure={failure}
        {...scanScene}
      />
    </Boundary>
  );
}
