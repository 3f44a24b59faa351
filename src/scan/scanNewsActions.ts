import { foldAnswer } from '@/api/foldAnswer';
import { invalidateGameQueries } from '@/api/gameQueries';
import { queryClient } from '@/api/queryClient';
import type { ScanAnswer } from '@/contract/scan';
import { logWalk } from '@/foundation/walkLog';
import { logActivity } from '@/journal/activityLogActions';
import { flushActivityLog } from '@/journal/activityLogFile';
import { useLowTideReminder } from '@/notifications/lowTideReminderStore';
import { scanJournal, scanLogLine } from './scanJournal';

/** Lets the journal and the screens know what a scan has brought, once, wherever the player is. */
export function tellOfScan(answer: ScanAnswer): void {
  logWalk('scan', scanLogLine(answer));
  foldAnswer({
    journal: () => {
      for (const { key, params } of scanJournal(answer)) logActivity(key, params);
      // Nothing tells of it again when the app is closed now.
      flushActivityLog();
    },
    lowTide: () => useLowTideReminder.getState().noteScan(answer),
    screens: () => void invalidateGameQueries(queryClient),
  });
}
