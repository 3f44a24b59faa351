import { ScanResultModal } from '@/find/ScanResultModal';
import { ErrorBoundary } from '@/foundation/ui/ErrorBoundary';
import { useMainStep } from './explore/mainStepStore';
import { followButton } from './explore/mapKeyActions';
import { closeReport, reportShown } from './explore/scanReportActions';
import { type ScanReport as Report, useScanRun } from './explore/scanRunStore';

/** The report of the last scan. Its large button leads to the next step on the map. */
export function ScanReport() {
  const report = useScanRun((run) => run.report);
  return (
    report && (
      <ErrorBoundary onError={closeReport}>
        <OpenReport report={report} />
      </ErrorBoundary>
    )
  );
}

function OpenReport({ report }: { report: Report }) {
  return (
    <ScanResultModal
      visible
      result={report.result}
      ctaState={useMainStep()}
      findShownInScene={report.findShown}
      chargeShownInScene={report.chargeShown}
      onShown={reportShown}
      onClose={closeReport}
      onFollowCta={() => {
        closeReport();
        followButton();
      }}
    />
  );
}
