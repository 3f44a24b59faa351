import { applyResponse } from '@/api/applyResponse';
import { invalidateGameQueries } from '@/api/gameQueries';
import { queryClient } from '@/api/queryClient';
import { useCleanReadoutStore } from '@/api/stores/cleanReadoutStore';
import type { ScanAnswer } from '@/contract/scan';
import { logWalk } from '@/foundation/walkLog';
import { logActivity } from '@/journal/activityLogActions';
import { flushActivityLog } from '@/journal/activityLogFile';
import { useLowTideReminder } from '@/notifications/lowTideReminderStore';
import { scanJournal, scanLogLine } from './scanJournal';

export const isFind = ({ status }: ScanAnswer) => status === 'sample' || status === 'card';
export const isClean = (answer: ScanAnswer) => isFind(answer) && answer.sample?.calibrated === true;

/** Updates the journal and all screens with the result of a scan, once, on any screen. */
export function tellOfScan(answer: ScanAnswer): void {
  logWalk('scan', scanLogLine(answer));
  applyResponse({
    journal: () => {
      for (const { key, params } of scanJournal(answer)) logActivity(key, params);
      // Write the entries now. If the app is closed, nothing adds them again.
      flushActivityLog();
    },
    // Not when the report opens: it opens again if the app is closed before the player has seen it.
    streak: () => useCleanReadoutStore.getState().noteScanResult(isClean(answer)),
    lowTide: () => useLowTideReminder.getState().noteScan(answer),
    screens: () => void invalidateGameQueries(queryClient),
  });
}
