import { followButton } from '../explore/mapKeyActions';
import { isScanning, useScanRun } from '../explore/scanRunStore';
import { useSheetPoint } from '../explore/selectionStore';
import { useMainButton } from '../explore/useMainButton';
import { ScanReadingRow } from '../sheet/ScanReadingRow';
import { MapCtaButton } from './MapCtaButton';
import { MapKeySlot } from './MapKeySlot';

/** The map's large key; while the map itself scans, the reading stands in its place. */
export function MapKey() {
  const { phase, sweep } = useScanRun();
  const scanning = useScanRun(isScanning);
  const sheetOpen = useSheetPoint((point) => point !== null);
  if (sheetOpen) return null;
  if (sweep && phase !== 'idle') {
    return (
      <MapKeySlot>
        <ScanReadingRow phase={phase} startedAt={sweep.startedAt} />
      </MapKeySlot>
    );
  }
  return scanning ? null : <MainButton />;
}

const MainButton = () => <MapCtaButton {...useMainButton()} onPress={followButton} />;
