import { useIsFocused } from 'expo-router';
import { BadgeUpHost } from '@/badges/BadgeUpHost';
import { WhileAway } from '@/collection/whileAway/WhileAway';
import { ScanResultModal } from '@/find/ScanResultModal';
import { ErrorBoundary } from '@/foundation/ui/ErrorBoundary';
import { ErrorBoundaryPerChild } from '@/foundation/ui/ErrorBoundaryPerChild';
import { SaveAlbumAskHost } from '@/signIn/SaveAlbumAskHost';
import { useMapChainLauncher } from './chain/useMapChainLauncher';
import { useMainStep } from './explore/mainStepStore';
import { followButton, selectPoint } from './explore/mapKeyActions';
import { closeReport, reportShown } from './explore/scanReportActions';
import { coversMap, type ScanReport as Report, useScanRun } from './explore/scanRunStore';
import { WhereToLook } from './goal/WhereToLook';
import { LowTideOfferHost } from './LowTideOfferHost';
import { ScanScene } from './ScanScene';
import { SelectedPointSheet } from './sheet/SelectedPointSheet';

export function MapOverlays({ hasMap }: { hasMap: boolean }) {
  return (
    <ErrorBoundaryPerChild>
      <SelectedPointSheet />
      {hasMap && <WhereToLook />}
      <ScanScene />
      <ScanReport />
      <SaveAlbumAsk />
      <LowTideOfferHost />
      <WhileAway />
      <Chain />
      <BadgeUpHost />
    </ErrorBoundaryPerChild>
  );
}

function SaveAlbumAsk() {
  const inView = useIsFocused();
  const isScanned = useScanRun(coversMap);
  return <SaveAlbumAskHost suppressed={!inView || isScanned} />;
}

function Chain() {
  useMapChainLauncher();
  return null;
}

/** The report of the last scan. Its large button leads to the next step on the map. */
function ScanReport() {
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
        selectPoint(null);
        followButton();
      }}
    />
  );
}
