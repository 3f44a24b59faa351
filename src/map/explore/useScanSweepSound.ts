import { useEffect } from 'react';
import { preloadScanSounds, startScanSweepLoop, stopScanSweepLoop } from '@/foundation/sounds';

/** The hum of the map's own sweep. */
export function useScanSweepSound(sweeping: boolean): void {
  useEffect(preloadScanSounds, []);
  useEffect(() => {
    if (!sweeping) return;
    startScanSweepLoop();
    return stopScanSweepLoop;
  }, [sweeping]);
}
