import { ErrorBoundary } from '@/foundation/ui/ErrorBoundary';
import { useScanRequest } from '@/scan/scanRequestStore';
import { ScanSceneHost } from '@/scan/sweep/ScanSceneHost';
import { scanScene } from './explore/scanFlowActions';
import { useScanRun } from './explore/scanRunStore';

/** Sends the scan even if its scene fails to render. */
function scanOnMap(): void {
  scanScene.onFirstPass();
  scanScene.onClose();
}

export function ScanScene() {
  const point = useScanRun((run) => run.scene?.point);
  const openedAt = useScanRun((run) => run.scene?.openedAt);
  const result = useScanRun((run) => run.lastScanResult);
  const failure = useScanRequest((request) => request.lastFailure);
  if (!point) return null;
  return (
    <ErrorBoundary key={`${point.id} ${openedAt}`} onError={scanOnMap}>
      <ScanSceneHost
        point={point}
        result={result}
        scanFailed={failure !== null}
        scanFailure={failure}
        {...scanScene}
      />
    </ErrorBoundary>
  );
}
