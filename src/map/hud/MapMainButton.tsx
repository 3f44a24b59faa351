import { useTranslation } from 'react-i18next';
import { followButton } from '../explore/mapKeyActions';
import { isScanning, useScanRun } from '../explore/scanRunStore';
import { useSheetPoint } from '../explore/selectionStore';
import { useMainButton } from '../explore/useMainButton';
import { useSecondsLeft } from '../explore/useSecondsLeft';
import { ScanReadingRow } from '../sheet/ScanReadingRow';
import { MapCtaButton } from './MapCtaButton';

/**
 * The main button of the map. It stays mounted throughout a scan and below a point's sheet, so that
 * a screen reader keeps its focus or finds it again. While the map scans, it shows the progress
 * instead of a label.
 */
export function MapMainButton() {
  const { t } = useTranslation();
  const { phase, sweep, refusal } = useScanRun();
  const scanning = useScanRun(isScanning);
  const sheetOpen = useSheetPoint((point) => point !== null);
  const button = useMainButton(useSecondsLeft(refusal?.until ?? null));
  if (sheetOpen) return <MapCtaButton {...button} hint={null} hidden onPress={followButton} />;
  if (!scanning) return <MapCtaButton {...button} onPress={followButton} />;
  return (
    <MapCtaButton
      {...button}
      label={t('scan.report.sweepLabel')}
      hint={null}
      working={
        sweep && phase !== 'idle' ? (
          <ScanReadingRow phase={phase} startedAt={sweep.startedAt} />
        ) : null
      }
      onPress={followButton}
    />
  );
}
